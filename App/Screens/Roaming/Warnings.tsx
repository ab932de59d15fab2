/*
 * Two notices that decide from the store whether they appear, so a screen can place them without
 * conditions. One warns about excessive use, the other gathers the failures of the roaming
 * requests into a single message with one retry button.
 */
import { appStrings } from '../../Localisation/appStrings';
import { roamingTexts } from '../../Localisation/roamingTexts';
import { useAppSelector } from '../../Store/hooks';
import { RoamingErrorContainer } from './RoamingErrorContainer';
import { loadEligibleOffers, loadRoaming } from './requests';

const { abusive, serviceStatus: texts } = appStrings;

/** Warning that the customer has exceeded the fair use policy for roaming. */
export function AbusiveUse() {
  // One abusive kind of use is enough. Without cost data the result is undefined, and nothing is
  // rendered.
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

export function LoadError() {
  const hasFailed = useAppSelector(
    ({ roamingState, countries }) =>
      (roamingState.roamingStatusError && !roamingState.roamingStatus) || // the sheet itself reports a failed change
      countries.error ||
      roamingState.eligibilityStatusError ||
      roamingState.activeOffersError ||
      roamingState.eligibleOffersError,
  );
  // Both calls are needed to cover the errors above, because loadRoaming leaves out the eligible
  // offers.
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
