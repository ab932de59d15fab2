import { StyleSheet } from 'react-native';
import { FoundationTheme, QLButton, QLText, QuickActionMenu, translate } from 'rn-qlx-foundation';
import { HtmlText } from 'rn-qlx-foundation/Components/HtmlText';

interface Props {
  isVisible: boolean;
  toggleModal: () => void;
  closeModal: () => void;
  /** Title of the sheet. `title` is the heading above the description. */
  QAtitle: string;
  title: string;
  description: string;
  buttonTitle: string;
}

/** Sheet that explains why a bill is negative. */
export function NegativeBillQuickAction({ QAtitle, title, description, buttonTitle, ...sheet }: Props) {
  const color = FoundationTheme.useTheme().colors.text.primary;
  return (
    <QuickActionMenu
      {...sheet}
      type="secondary"
      title={QAtitle}
      headerStyle={styles.header}
      quickActionMenuCloseIconTestID="CloseIcon"
    >
      <QLText i18nKey={title} type="primary" style={styles.question} />
      <HtmlText html={translate(description)} style={{ ...styles.answer, color }} />
      <QLButton
        type="secondary"
        title={buttonTitle}
        testID="CloseButtonTestID"
        onPress={sheet.closeModal}
        style={styles.button}
      />
    </QuickActionMenu>
  );
}

const { QLFont, QuorvelLt } = FoundationTheme.Fonts.type;

const styles = StyleSheet.create({
  header: { marginTop: 16, marginHorizontal: 0 },
  question: {
    marginTop: 17,
    marginBottom: 15,
    fontFamily: QuorvelLt,
    fontSize: 25,
    lineHeight: 31.2,
    letterSpacing: -0.31,
  },
  answer: { fontFamily: QLFont, fontSize: 16.6, lineHeight: 23 },
  button: { marginTop: 33, marginBottom: 20 },
});
