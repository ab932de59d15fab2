import { StyleSheet, Text, View } from 'react-native';
import { shopTexts as texts } from '../../Localisation/shopTexts';
import { Colors, Spacing, typography } from '../../Theme/AppTheme';
import { HtmlText } from '../Frame/lazyLibraries';
import { Sections } from './Sections';

/** Splits "name,_,_,html,_,_,name,_,_,html". A text without separators is HTML without a name. */
export function getDescriptionItemList(text: string) {
  const pieces = text.split(',_,_,').map((piece) => piece.trim());
  if (pieces.length === 1) return [{ name: '', description: pieces[0] }];
  return pieces.flatMap((name, index) =>
    index % 2 === 0 && index + 1 < pieces.length ? [{ name, description: pieces[index + 1] }] : [],
  );
}

export function DescriptionSections({ longDescription }: { longDescription?: string }) {
  if (!longDescription) return null;
  const items = getDescriptionItemList(longDescription);
  return (
    <View style={styles.box}>
      <Text accessibilityRole="header" style={styles.heading}>
        {texts.moreInformation}
      </Text>
      <Sections
        sections={items.map(({ name, description }) => ({
          name: items.length > 1 ? name : texts.description,
          content: (
            <View style={styles.text}>
              <HtmlText html={description} style={typography.body} />
            </View>
          ),
        }))}
      />
    </View>
  );
}

const styles = StyleSheet.create({
  box: { backgroundColor: Colors.qlWhite },
  heading: { ...typography.heading, padding: Spacing.screen },
  text: { paddingHorizontal: Spacing.screen, paddingBottom: 8 },
});
