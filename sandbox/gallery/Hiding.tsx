import { useState } from 'react';
import { ScrollView, StyleSheet, Text, View } from 'react-native';
import { Collapsible } from '../../App/Components/Controls/Collapsible';
import { hidingHeader } from '../../App/Components/Controls/hidingHeader';
import { Colors, surface, typography } from '../../App/Theme/AppTheme';

const ROWS = Array.from({ length: 30 }, (_, row) => `Rândul ${row + 1}`);

export function Hiding() {
  const [isShown, setShown] = useState(true);
  return (
    <View style={styles.screen}>
      <Collapsible isOpen={isShown}>
        <View style={styles.header}>
          <Text style={typography.note}>Credit</Text>
          <Text style={typography.figure}>7.35 €</Text>
        </View>
      </Collapsible>
      <ScrollView contentContainerStyle={styles.list} {...hidingHeader(isShown, setShown)}>
        {ROWS.map((row) => (
          <View key={row} style={surface}>
            <Text style={typography.body}>{row}</Text>
          </View>
        ))}
      </ScrollView>
    </View>
  );
}

const styles = StyleSheet.create({
  screen: { height: 500, backgroundColor: Colors.qlDarkerGrey },
  header: { padding: 16, backgroundColor: Colors.qlWhite },
  list: { padding: 16, gap: 12 },
});
