import { StyleSheet, Text, View } from 'react-native';
import { ActionButton } from '../../Components/Controls/ActionButton';
import { Notice } from '../../Components/Notices/Notice';
import { SheetForm } from '../../Components/Sheets/SheetForm';
import { openLink } from '../../Components/Web/openLink';
import { appStrings } from '../../Localisation/appStrings';
import { Colors, Fonts, IS_IOS_DEVICE, Spacing, typography } from '../../Theme/AppTheme';

const { billing, payment } = appStrings;

interface ConfirmationProps {
  title: string;
  message: string;
  confirmTxt: string;
  cancelTxt: string;
  confirmAction: () => void;
  cancelAction: () => void;
}

export const ConfirmationOverlay = ({ title, message, ...answers }: ConfirmationProps) => (
  <SheetForm
    foot={
      <View style={styles.answers}>
        <ActionButton text={answers.confirmTxt} marginTop={0} onPress={answers.confirmAction} />
        <ActionButton type="default" text={answers.cancelTxt} marginTop={0} onPress={answers.cancelAction} />
      </View>
    }
  >
    <Text accessibilityRole="header" style={styles.title}>
      {title}
    </Text>
    <Text style={typography.body}>{message}</Text>
  </SheetForm>
);

interface EndProps {
  message: string | null;
  confirmAction: () => void;
}

export const SuccessOverlay = ({ message, confirmAction }: EndProps) => (
  <Notice
    kind="success"
    title="Succes!"
    text={message}
    action={{ text: payment.backToDashboard, onPress: confirmAction }}
  />
);

export const FailureOverlay = ({ message, confirmAction }: EndProps) => (
  <Notice
    title={billing.errorOccured}
    text={message?.split(' ').map((word, position) =>
      // biome-ignore lint/suspicious/noArrayIndexKey: the words keep their places
      SERVICE_NUMBER.test(word) ? <Dialled key={position} number={word} /> : <Text key={position}>{`${word} `}</Text>,
    )}
    action={{ text: payment.cancel, onPress: confirmAction }}
  />
);

/** "*222" */
const SERVICE_NUMBER = /\*\d/;

const Dialled = ({ number }: { number: string }) => (
  <Text
    accessibilityRole="link"
    style={styles.number}
    onPress={() => openLink(`${IS_IOS_DEVICE ? 'telprompt' : 'tel'}:${number}`)}
  >
    {number}
  </Text>
);

const styles = StyleSheet.create({
  answers: { gap: Spacing.tiles },
  title: { ...typography.title, ...Fonts.quorvel.light, marginVertical: Spacing.box },
  number: { ...Fonts.quorvel.bold, color: Colors.qlRed },
});
