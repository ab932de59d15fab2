import { StyleSheet, Text, View } from 'react-native';
import { ActionButton } from '../../Components/Controls/ActionButton';
import { Notice } from '../../Components/Notices/Notice';
import { SheetForm } from '../../Components/Sheets/SheetForm';
import { openLink } from '../../Components/Web/openLink';
import { appStrings } from '../../Localisation/appStrings';
import { Colors, Fonts, IS_IOS_DEVICE, Spacing, typography } from '../../Theme/AppTheme';

const { billing, payment, paymentAgreement } = appStrings;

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
    footer={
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

export const FailureOverlay = ({ message, confirmAction, onRetry }: EndProps & { onRetry: () => void }) => (
  <Notice
    title={billing.errorOccured}
    text={message === paymentAgreement.serviceError ? <Invitation onPress={onRetry} /> : withNumbers(message)}
    action={{ text: payment.cancel, onPress: confirmAction }}
  />
);

/** "… Apasă pentru a reîncerca." */
function Invitation({ onPress }: { onPress: () => void }) {
  const [reason, invitation] = paymentAgreement.serviceError.split(/(?<=\.) /);
  return (
    <Text accessibilityRole="button" onPress={onPress}>
      {`${reason} `}
      <Text style={styles.link}>{invitation}</Text>
    </Text>
  );
}

const withNumbers = (message: string | null) =>
  message?.split(' ').map((word, position) =>
    // biome-ignore lint/suspicious/noArrayIndexKey: the words keep their places
    SERVICE_NUMBER.test(word) ? <Dialled key={position} number={word} /> : <Text key={position}>{`${word} `}</Text>,
  );

/** "*222" */
const SERVICE_NUMBER = /\*\d/;

const Dialled = ({ number }: { number: string }) => (
  <Text
    accessibilityRole="link"
    style={styles.link}
    onPress={() => openLink(`${IS_IOS_DEVICE ? 'telprompt' : 'tel'}:${number}`)}
  >
    {number}
  </Text>
);

const styles = StyleSheet.create({
  answers: { gap: Spacing.tiles },
  title: { ...typography.title, ...Fonts.quorvel.light, marginVertical: Spacing.box },
  link: { ...Fonts.quorvel.bold, color: Colors.qlRed },
});
