import { StyleSheet, Text, View } from 'react-native';

/** For developers who deploy the app. Users never see it. */
export function MissingSettings({ names }: { names: string[] }) {
  return (
    <View style={styles.screen}>
      <Text accessibilityRole="alert">
        {`The app cannot start: it was built without the setting ${names.join(', ')}.`}
      </Text>
    </View>
  );
}

const styles = StyleSheet.create({ screen: { flex: 1, justifyContent: 'center', padding: 20 } });
