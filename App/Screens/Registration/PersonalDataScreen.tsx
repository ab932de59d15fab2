import { useState } from 'react';
import { withPageTracker } from '../../Analytics/pageTracker';
import { ActionButton } from '../../Components/Controls/ActionButton';
import { Heading } from '../../Components/Controls/Heading';
import { useScrollToField } from '../../Components/Forms/useScrollToField';
import { useRegistrationLocaleTexts } from '../../Components/Frame/useRegistrationLocaleTexts';
import { rootNavigationService } from '../../Navigation/rootNavigationService';
import { useAppSelector } from '../../Store/hooks';
import { PrepaidRegSelectors } from '../../Store/prepaidReg';
import { store } from '../../Store/store';
import { PersonalDataForm } from './PersonalDataForm';
import type { DocumentInfo, Field } from './personalData';
import { RegistrationPage } from './RegistrationPage';

/** Called only when the screen opens, because the store changes when the user scans another document. */
function getDocumentInfo(): DocumentInfo {
  const { documentType, personType, ocrStatus } = store.getState().prepaidReg;
  return { documentType, personType, isEditable: !ocrStatus };
}

export const PersonalDataScreen = withPageTracker(function PersonalDataScreen() {
  const texts = useRegistrationLocaleTexts();
  const isLoading = useAppSelector(PrepaidRegSelectors.selectLoading);
  const retriesLeft = useAppSelector(PrepaidRegSelectors.selectRetriesLeft) ?? 0;
  const [documentInfo] = useState(getDocumentInfo);
  const { isEditable } = documentInfo;
  const { scroll, content, getFieldRef, scrollToField } = useScrollToField<Field>();
  return (
    <RegistrationPage
      header={{ isCloseVisible: true, isBackVisible: false, isLogoVisible: true }}
      isLoading={isLoading}
      scroll={scroll}
      content={content}
    >
      <Heading size="subheading">
        {isEditable ? texts.prepaid_screen_personal_data_manual_subtitle : texts.prepaid_screen_personal_data_subtitle}
      </Heading>
      <PersonalDataForm documentInfo={documentInfo} getFieldRef={getFieldRef} scrollToField={scrollToField} />
      {!isEditable && retriesLeft > 0 && (
        <ActionButton
          type="secondary"
          text={texts.prepaid_screen_error_retry_button_auto}
          onPress={() => rootNavigationService.navigate('CameraScreen')}
        />
      )}
    </RegistrationPage>
  );
}, 'PersonalDataScreen');
