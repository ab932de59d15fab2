import type { ComponentProps } from 'react';
import { ScrollView, StyleSheet } from 'react-native';
import { CollapsibleComponent } from '../Components/Controls/CollapsibleComponent';
import { Heading } from '../Components/Controls/Heading';
import { AssistantSheet } from '../Components/Faq/AssistantSheet';
import { faqTexts } from '../Localisation/faqTexts';
import { Spacing } from '../Theme/AppTheme';

interface Props extends Pick<ComponentProps<typeof CollapsibleComponent>, 'data'> {
  visible: boolean;
  onClose: () => void;
  title: string;
}

/** Sheet with the questions that it is given. This app's `FAQScreen` loads them itself. */
export const FAQOverlay = ({ visible, onClose, title, data }: Props) => (
  <AssistantSheet
    isVisible={visible}
    label={title}
    onClose={onClose}
    onBackKey={() => {}} // only the cross and the backdrop close the sheet
    onPressCross={onClose}
  >
    <ScrollView tabIndex={0} contentContainerStyle={styles.content}>
      <Heading size="title">{faqTexts.greeting}</Heading>
      <Heading>{faqTexts.offerOfHelp}</Heading>
      <Heading size="subheading">{title}</Heading>
      <CollapsibleComponent data={data} />
    </ScrollView>
  </AssistantSheet>
);

const styles = StyleSheet.create({ content: { gap: 12, padding: Spacing.screen } });
