// Used only by the operator's other apps.
import { useState } from 'react';
import { Pressable, StyleSheet, View } from 'react-native';
import { FoundationTheme } from 'rn-qlx-foundation';
import { Expandable } from 'rn-qlx-foundation/Components/Accordion/Expandable';
import { QlText } from '../QlText';
import { QlView } from '../QlView';

export interface ExpansionPanelItemProps {
  title: string;
  beforeTitleLabel?: string;
  subtitle?: string;
  price?: string;
  /** Shown below the row when the user taps it. */
  items?: readonly string[];
  removeBorderBottom?: boolean;
}

export function ExpansionPanelItem({
  title,
  beforeTitleLabel,
  subtitle,
  price,
  items = [],
  removeBorderBottom = false,
}: ExpansionPanelItemProps) {
  const { textColorTwo: color } = FoundationTheme.useTheme().colors;
  const [isOpen, setOpen] = useState(false);
  const line = (
    <QlView row justify="space-between" style={styles.line}>
      <View style={styles.texts}>
        <QlView row style={styles.title}>
          {beforeTitleLabel && (
            <>
              <QlText i18nKey={beforeTitleLabel} color={color} />
              <QlText i18nKey=": " />
            </>
          )}
          <QlText i18nKey={title} color={color} />
        </QlView>
        {subtitle && <QlText i18nKey={subtitle} color={color} style={styles.subtitle} />}
      </View>
      {price && <QlText i18nKey={price} color={color} />}
    </QlView>
  );
  if (items.length === 0) return line;
  return (
    <>
      <Pressable
        accessibilityRole="button"
        aria-expanded={isOpen}
        onPress={() => setOpen(!isOpen)}
        style={({ pressed }) => pressed && styles.pressed}
      >
        {line}
      </Pressable>
      <Expandable isOpen={isOpen}>
        <View style={[styles.items, removeBorderBottom && styles.last]}>
          {items.map((item, position) => (
            <QlText key={`${item}${position}`} i18nKey={item} style={styles.item} />
          ))}
        </View>
      </Expandable>
    </>
  );
}

const styles = StyleSheet.create({
  line: { gap: 16, paddingVertical: 10 },
  pressed: { opacity: 0.7 },
  texts: { flexShrink: 1 },
  title: { flexWrap: 'wrap' },
  subtitle: { marginTop: 4 },
  items: { borderTopWidth: 1, borderBottomWidth: 1, borderColor: FoundationTheme.Colors.veryLightPinkTwo },
  last: { borderBottomWidth: 0 },
  item: { marginVertical: 10, marginLeft: 32 },
});
