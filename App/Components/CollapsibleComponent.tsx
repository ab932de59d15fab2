import { type StyleProp, StyleSheet, type ViewStyle } from 'react-native';
import { Fonts } from '../Theme/AppTheme';
import { Accordion } from './Accordion';
import { collapsibleStyles } from './collapsibleStyles';
import { HtmlText } from './heavy';

interface Props {
  /** Titles and texts in HTML, as the content server has them. */
  data: readonly { title: string; content?: readonly { value: string }[] }[];
  style?: StyleProp<ViewStyle>;
}

/** Questions that open to their answers. */
export const CollapsibleComponent = ({ data, style }: Props) => (
  <Accordion
    style={style}
    sections={data.map(({ title, content }) => ({
      header: <HtmlText html={title} style={collapsibleStyles.headerText} />,
      body: <HtmlText html={content?.[0]?.value ?? ''} style={styles.answer} />,
    }))}
  />
);

const styles = StyleSheet.create({
  answer: { ...Fonts.quorvel.regular, fontSize: 16, lineHeight: 22, color: '#333333' },
});
