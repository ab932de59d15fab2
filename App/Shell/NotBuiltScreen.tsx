import { useRoute } from '@react-navigation/native';
import { StyleSheet, Text, View } from 'react-native';

/** Stands for each route whose screen is still to come. */
export function NotBuiltScreen() {
  const { name } = useRoute();
  return (
    <View style={styles.screen}>
      <Text>{`${name}: not built yet`}</Text>
    </View>
  );
}

const styles = StyleSheet.create({ screen: { flex: 1, alignItems: 'center', justifyContent: 'center' } });
