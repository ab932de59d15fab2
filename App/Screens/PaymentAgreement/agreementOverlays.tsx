import { StyleSheet, Text, View } from 'react-native';
import { TextWithLinks } from 'rn-qlx-foundation/Components/TextWithLinks';
import { ActionButton } from '../../Components/Controls/ActionButton';
import { Touchable } from '../../Components/Controls/Touchable';
import { Notice } from '../../Components/Notices/Notice';
import { SheetForm } from '../../Components/Sheets/SheetForm';
import { openLink } from '../../Components/Web/openLink';
import { appStrings } from '../../Localisation/appStrings';
import { NO_RESPONSE_TITLE } from '../../Localisation/paymentStatusTexts';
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

export const ConfirmationOverlay = ({ title, message, ...buttons }: ConfirmationProps) => (
  <SheetForm
    footer={
      <View style={styles.buttons}>
        <ActionButton text={buttons.confirmTxt} marginTop={0} onPress={buttons.confirmAction} />
        <ActionButton type="default" text={buttons.cancelTxt} marginTop={0} onPress={buttons.cancelAction} />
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

interface FailureProps extends EndProps {
  isOutcomeUnknown: boolean;
  onRetry: () => void;
}

export function FailureOverlay({ message, isOutcomeUnknown, confirmAction, onRetry }: FailureProps) {
  const canRetry = message === paymentAgreement.serviceError;
  const hasPhoneNumber = message !== null && SERVICE_NUMBER.test(message);
  return (
    <Notice
      title={isOutcomeUnknown ? NO_RESPONSE_TITLE : billing.errorOccured}
      text={canRetry || hasPhoneNumber ? undefined : message}
      action={{ text: isOutcomeUnknown ? payment.back : payment.cancel, onPress: confirmAction }}
    >
      {canRetry && <RetryMessage onPress={onRetry} />}
      {hasPhoneNumber && (
        <TextWithLinks style={[styles.body, styles.message]}>{linkPhoneNumbers(message)}</TextWithLinks>
      )}
    </Notice>
  );
}

/** Highlights the last sentence, "Apasă pentru a reîncerca." */
function RetryMessage({ onPress }: { onPress: () => void }) {
  const [reason, retryText] = paymentAgreement.serviceError.split(/(?<=\.) /);
  return (
    <Touchable onPress={onPress} style={styles.message}>
      <Text style={styles.body}>
        {`${reason} `}
        <Text style={styles.link}>{retryText}</Text>
      </Text>
    </Touchable>
  );
}

const linkPhoneNumbers = (message: string) =>
  message.split(' ').map((word, position) =>
    // biome-ignore lint/suspicious/noArrayIndexKey: the words never change their order
    SERVICE_NUMBER.test(word) ? <CallLink key={position} number={word} /> : <Text key={position}>{`${word} `}</Text>,
  );

/** Such as "*222". */
const SERVICE_NUMBER = /\*\d/;

const CallLink = ({ number }: { number: string }) => (
  <Text
    accessibilityRole="link"
    style={styles.link}
    onPress={() => openLink(`${IS_IOS_DEVICE ? 'telprompt' : 'tel'}:${number}`)}
  >
    {number}
  </Text>
);

const styles = StyleSheet.create({
  buttons: { gap: Spacing.tiles },
  title: { ...typography.title, ...Fonts.quorvel.light, marginVertical: Spacing.box },
  message: { marginTop: 8 - Spacing.page }, // as close to the title as a notice's `text`
  body: { ...typography.body, textAlign: 'center' },
  link: { ...Fonts.quorvel.bold, color: Colors.qlRed },
});
