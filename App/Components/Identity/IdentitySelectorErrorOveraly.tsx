import { appStrings } from '../../Localisation/appStrings';
import { Notice } from '../Notices/Notice';

const { errorTitle, errorText, errorTextButton } = appStrings.IDENTITY_SELECTOR;

/** Shown after a failed selection. The button opens the selector again. */
export const IdentitySelectorErrorOveraly = ({ buttonPress }: { buttonPress: () => void }) => (
  <Notice title={errorTitle} text={errorText} action={{ text: errorTextButton, onPress: buttonPress }} />
);
