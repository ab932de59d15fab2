import { StyleSheet, Text, View } from 'react-native';
import { HtmlText } from 'rn-qlx-foundation/Components/HtmlText';
import { ActionButton } from '../../Components/Controls/ActionButton';
import { SheetForm } from '../../Components/Sheets/SheetForm';
import { appStrings } from '../../Localisation/appStrings';
import { Fonts, Spacing, typography } from '../../Theme/AppTheme';

interface Props {
  question: string;
  /** HTML fragment. */
  answer: string;
  onClose: () => void;
}

export const NegativeBillOverlay = ({ question, answer, onClose }: Props) => (
  <SheetForm
    footer={
      <ActionButton
        type="default"
        text={appStrings.payment.underStand}
        testID="billing_negative_closeBtn"
        marginTop={0}
        onPress={onClose}
      />
    }
  >
    <View testID="billing_negative_container" style={styles.text}>
      <Text accessibilityRole="header" testID="billing_negative_questionLbl" style={styles.question}>
        {question}
      </Text>
      <View testID="billing_negative_answerLbl">
        <HtmlText html={answer} style={typography.body} />
      </View>
    </View>
  </SheetForm>
);

const styles = StyleSheet.create({
  text: { gap: Spacing.box, paddingBottom: Spacing.box },
  question: { ...typography.title, ...Fonts.quorvel.light },
});
