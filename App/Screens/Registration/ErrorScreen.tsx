import { withPageTracker } from '../../Analytics/pageTracker';
import { WarningTriangleIcon } from '../../Components/Controls/WarningTriangleIcon';
import { useRegistrationLocaleTexts } from '../../Components/Frame/useRegistrationLocaleTexts';
import { Notice } from '../../Components/Notices/Notice';
import { getObjPropertyValue } from '../../Localisation/appStrings';
import type { RegistrationTexts } from '../../Localisation/registrationTranslations';
import { rootNavigationService } from '../../Navigation/rootNavigationService';
import { useAppSelector } from '../../Store/hooks';
import { PrepaidRegSelectors } from '../../Store/prepaidReg';
import { RegistrationPage } from './RegistrationPage';

/** Each code is also the path of its text. */
const DOCUMENT_ERROR_CODES = [
  'Document.Illegible',
  'Document.Illegitimate',
  'DocumentSides.DataMismatch',
  'DocumentType.Incorrect',
  'DocumentSides.Mismatch',
  'Document.WrongSide',
  'Luminance.TooHigh',
  'Luminance.TooLow',
  'Photo.NotDetected',
  'IdDocument.NotDetected',
  'Image.InvalidSize',
];

function messageOf(texts: RegistrationTexts, reason: unknown) {
  const code = DOCUMENT_ERROR_CODES.find((errorCode) => errorCode === reason);
  return (
    (code && getObjPropertyValue(texts, code)) ?? `${texts.Document.GenError}. ${texts.prepaid_screen_error_retry}`
  );
}

/** Explains why a document wasn't recognised. After the last attempt, the user enters the data by hand. */
export const ErrorScreen = withPageTracker(function ErrorScreen() {
  const texts = useRegistrationLocaleTexts();
  const reason = useAppSelector(PrepaidRegSelectors.selectServerError);
  const needsManualEntry = useAppSelector(PrepaidRegSelectors.selectRetriesLeft) === 0;
  const { navigate } = rootNavigationService;
  const actionProps = needsManualEntry
    ? { action: { text: texts.prepaid_screen_error_manual_button, onPress: () => navigate('PersonalDataScreen') } }
    : { secondAction: { text: texts.prepaid_screen_error_retry_button, onPress: () => navigate('CameraScreen') } };
  return (
    <RegistrationPage header={{ isCloseVisible: true, isBackVisible: false, isLogoVisible: true }} hasOwnScroll>
      <Notice image={<WarningTriangleIcon />} text={messageOf(texts, reason)} {...actionProps} />
    </RegistrationPage>
  );
}, 'ErrorScreen');
