import { type PropsWithChildren, useState } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import { Expandable } from 'rn-qlx-foundation/Components/Accordion/Expandable';
import { ActionButton } from '../../Components/Controls/ActionButton';
import { Chevron } from '../../Components/Controls/Chevron';
import { Touchable } from '../../Components/Controls/Touchable';
import { appStrings } from '../../Localisation/appStrings';
import { Colors, Fonts, surface, typography } from '../../Theme/AppTheme';
import { Price } from './Price';

export const CardTab = ({ color, children }: PropsWithChildren<{ color: string }>) => (
  <Text style={[styles.tab, { backgroundColor: color }]}>{children}</Text>
);

type Props = PropsWithChildren<{
  title: string;
  /** With currency and unit, such as "4€/lună". */
  price?: string;
  isRecommended?: boolean;
  button?: { text: string; disabled?: boolean; onPress: () => void; testID?: string };
  testID?: string;
}>;

export function RoamingCollapsible({ title, price, isRecommended, button, testID, children }: Props) {
  const [isOpen, setOpen] = useState(true);
  return (
    <View>
      {isRecommended && <CardTab color={Colors.qlVividViolet}>{appStrings.Offers.recommendedTitle}</CardTab>}
      <View style={[surface, styles.box]}>
        <Touchable
          onPress={() => setOpen(!isOpen)}
          aria-expanded={isOpen}
          pressedStyle={styles.pressed}
          style={styles.header}
        >
          <View style={styles.texts}>
            <Text style={typography.subheading}>{title}</Text>
            {price && <Price value={price} />}
          </View>
          <Chevron isUp={isOpen} />
        </Touchable>
        <Expandable isOpen={isOpen}>
          <View testID={testID} style={styles.body}>
            {children}
            {button && <ActionButton {...button} marginTop={12} />}
          </View>
        </Expandable>
      </View>
    </View>
  );
}

const styles = StyleSheet.create({
  tab: {
    ...typography.note,
    ...Fonts.quorvel.bold,
    alignSelf: 'flex-start',
    marginLeft: 16,
    paddingVertical: 6,
    paddingHorizontal: 12,
    borderTopLeftRadius: 6,
    borderTopRightRadius: 6,
    color: Colors.qlWhite,
  },
  box: { padding: 0, overflow: 'hidden' },
  header: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: 12,
    minHeight: 64,
    paddingVertical: 12,
    paddingHorizontal: 16,
  },
  pressed: { backgroundColor: Colors.qlDarkerGrey, transform: [] },
  texts: { flex: 1, gap: 2 },
  body: { paddingVertical: 12, paddingHorizontal: 16, backgroundColor: Colors.qlConcrete },
});
