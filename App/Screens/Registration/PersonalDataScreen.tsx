import { useState } from 'react';
import { withPageTracker } from '../../Analytics/pageTracker';
import { ActionButton } from '../../Components/Controls/ActionButton';
import { Heading } from '../../Components/Controls/Heading';
import { useFaultPlaces } from '../../Components/Forms/useFaultPlaces';
import { useChosenTexts } from '../../Components/Frame/useChosenTexts';
import { rootNavigationService } from '../../Navigation/rootNavigationService';
import { useStoreState } from '../../Store/hooks';
import { PrepaidRegSelectors } from '../../Store/prepaidReg';
import { store } from '../../Store/store';
import { PersonalDataForm } from './PersonalDataForm';
import type { Field, Occasion } from './personalData';
import { RegistrationPage } from './RegistrationPage';

/** As it was when the screen opened: the next document has a screen of its own. */
function occasionNow(): Occasion {
  const { documentType, personType, ocrStatus } = store.getState().prepaidReg;
  return { documentType, personType, isEditable: !ocrStatus };
}

/** What stands on the document, read by the camera or typed. */
export const PersonalDataScreen = withPageTracker(function PersonalDataScreen() {
  const texts = useChosenTexts();
  const isLoading = useStoreState(PrepaidRegSelectors.selectLoading);
  const retriesLeft = useStoreState(PrepaidRegSelectors.selectRetriesLeft) ?? 0;
  const [occasion] = useState(occasionNow);
  const { isEditable } = occasion;
  const { scroll, content, place, show } = useFaultPlaces<Field>();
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
      <PersonalDataForm occasion={occasion} place={place} show={show} />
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
