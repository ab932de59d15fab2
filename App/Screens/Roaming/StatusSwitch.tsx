/*
 * Offers a toggle that opens a confirmation instead of changing anything itself. Confirming sends
 * the request through toggleRoaming, and the new status comes back through the store, which moves
 * the toggle and closes the confirmation. A failed change leaves the status as it was, so the
 * confirmation stays open and can show the error.
 */
import { Image } from 'expo-image';
import { useEffect, useState } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import { Toggle } from 'rn-qlx-foundation/Components/Toggle';
import { Placeholder } from '../../Components/Notices/Placeholder';
import { Shimmer } from '../../Components/Notices/Shimmer';
import { appStrings } from '../../Localisation/appStrings';
import { useAppSelector } from '../../Store/hooks';
import { RoamingActions } from '../../Store/roamingState';
import { store } from '../../Store/store';
import { surface, typography } from '../../Theme/AppTheme';
import { Images } from '../../Theme/Images';
import { ConfirmationOverlay } from './ConfirmationOverlay';
import { toggleRoaming } from './requests';

const { serviceStatus: texts } = appStrings;

/**
 * Switches roaming on or off, if the customer may do that. Shows the status from the back end, not the requested one.
 */
export function StatusSwitch() {
  const isOn = useAppSelector(({ roamingState }) => roamingState.roamingStatus?.status);
  const isLoading = useAppSelector(({ roamingState }) => roamingState.roamingStatusLoading);
  const isEligible = useAppSelector(({ roamingState }) => roamingState.eligibilityStatus !== null);
  const isChanging = useAppSelector(({ roamingState }) => roamingState.roamingLoading);
  const hasFailed = useAppSelector(({ roamingState }) => roamingState.roamingStatusError === true);

  /** Status when the confirmation opened. The confirmation closes as soon as the status changes. */
  const [statusToChange, setStatusToChange] = useState<boolean>();
  // Opened while roaming is on, both values are true; once the store says false, they differ and
  // the sheet closes. The check for undefined is needed because two undefined values would
  // otherwise count as equal and open it.
  const isConfirmationOpen = statusToChange !== undefined && statusToChange === isOn;
  // Forgets the old status after closing. If it stayed at true, the sheet would open by itself the
  // next time roaming is switched on.
  useEffect(() => {
    if (!isConfirmationOpen) setStatusToChange(undefined);
  }, [isConfirmationOpen]);
  // Opens the sheet with the current status and closes it with undefined, dispatching the reset in
  // both cases. The remembered status is the one to leave: true makes toggleRoaming send a
  // deactivation.
  const confirm = (status?: boolean) => {
    store.dispatch(RoamingActions.resetRoamingStatus());
    setStatusToChange(status);
  };

  // Without a status, the shimmer appears during loading and nothing afterwards. With a known
  // status, the row stays visible during a reload.
  if (!isEligible || (isOn === undefined && !isLoading)) return null;
  return (
    <>
      {isOn === undefined ? (
        <Placeholder>
          <Shimmer height={76} />
        </Placeholder>
      ) : (
        <View style={[surface, styles.row]}>
          <Image source={Images.Roaming.plane} style={styles.plane} />
          <View style={styles.texts}>
            <Text style={typography.subheading}>{texts.roamingService}</Text>
            <Text style={typography.note}>{isOn ? texts.turnOffRoaming : texts.turnOnRoaming}</Text>
          </View>
          <Toggle
            selected={isOn}
            disabled={isLoading === true}
            onChange={() => confirm(isOn)}
            accessibilityLabel={texts.roamingService}
            testID="Roaming-toggle-button"
          />
        </View>
      )}
      <ConfirmationOverlay
        isVisible={isConfirmationOpen}
        image={Images.Roaming.airplane}
        title={texts.confirmationOverlayTitle}
        message={statusToChange ? texts.deactivateRoamingStatus : texts.activateRoamingStatus}
        loading={isChanging}
        error={hasFailed}
        onConfirm={() => toggleRoaming(statusToChange === true)}
        onCloseModal={() => confirm(undefined)}
      />
    </>
  );
}

const styles = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'center', gap: 12 },
  plane: { width: 28, height: 28 },
  texts: { flex: 1 },
});
