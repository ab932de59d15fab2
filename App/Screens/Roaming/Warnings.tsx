import { appStrings } from '../../Localisation/appStrings';
import { roamingTexts } from '../../Localisation/roamingTexts';
import { useAppSelector } from '../../Store/hooks';
import { RoamingErrorContainer } from './RoamingErrorContainer';
import { loadEligibleOffers, loadRoaming } from './requests';

const { abusive, serviceStatus: texts } = appStrings;

/** The customer was abroad for so long that the rates at home hold there no more. */
export function AbusiveUse() {
  const isAbusive = useAppSelector(({ dashboard: { costControl } }) => {
    const cost = costControl ? costControl.additionalCost : undefined;
    return cost?.dataCostIsAbusive || cost?.smsCostIsAbusive || cost?.voiceCostIsAbusive;
  });
  return (
    isAbusive && (
      <RoamingErrorContainer isWarning errorMessage={abusive.abusiveRoamingMessage} hyperLink={roamingTexts.here} />
    )
  );
}

/** Something of the screen could not be loaded; the rest is shown. */
export function LoadError() {
  const hasFailed = useAppSelector(
    ({ roamingState, countries }) =>
      (roamingState.roamingStatusError && !roamingState.roamingStatus) || // a change that failed says so itself
      countries.error ||
      roamingState.eligibilityStatusError ||
      roamingState.activeOffersError ||
      roamingState.eligibleOffersError,
  );
  const retry = () => {
    loadRoaming();
    loadEligibleOffers();
  };
  return (
    hasFailed && (
      <RoamingErrorContainer
        errorMessage={texts.serviceStatusErrorMessage}
        button={{ text: texts.serviceStatusErrorButton, onPress: retry }}
      />
    )
  );
}
