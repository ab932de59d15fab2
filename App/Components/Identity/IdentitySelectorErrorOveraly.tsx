import { appStrings } from '../../Localisation/appStrings';
import { Notice } from '../Notices/Notice';

const { errorTitle, errorText, errorTextButton } = appStrings.IDENTITY_SELECTOR;

/** The data of the chosen line can't be had: the only way on is another choice. */
export const IdentitySelectorErrorOveraly = ({ buttonPress }: { buttonPress: () => void }) => (
  <Notice title={errorTitle} text={errorText} action={{ text: errorTextButton, onPress: buttonPress }} />
);
