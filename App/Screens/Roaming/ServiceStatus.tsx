/*
 * Shows whether roaming is on and, unless the user is seamless, the line's number below it. The
 * status is read from the store, so it follows each request without help from the parent, which
 * passes in just the user. Pressing the number dispatches an action that asks for the selector,
 * and nothing here waits for the choice.
 */
import { Image } from 'expo-image';
import { StyleSheet, Text, View } from 'react-native';
import { Touchable } from '../../Components/Controls/Touchable';
import { Placeholder } from '../../Components/Notices/Placeholder';
import { Shimmer } from '../../Components/Notices/Shimmer';
import type { AppUser } from '../../Customer/appUser';
import { checkSingleSubscriber } from '../../Customer/identityHierarchyHelper';
import { toNationalNumber } from '../../Customer/msisdn';
import { appStrings } from '../../Localisation/appStrings';
import { useAppSelector } from '../../Store/hooks';
import { IdentityActions } from '../../Store/identity';
import { store } from '../../Store/store';
import { Colors, surface, typography } from '../../Theme/AppTheme';
import { Images } from '../../Theme/Images';

const { serviceStatus: texts, serviceSelector } = appStrings;

export const ServiceStatus = ({ user }: { user: AppUser }) => (
  <View style={[surface, styles.box]}>
    <View style={styles.status}>
      <Text style={typography.body}>{texts.serviceStatusTitle}</Text>
      <Status />
    </View>
    {!user.isSeamless && <NumberRow user={user} />}
  </View>
);

/**
 * Loading is checked first, so a status that is already in the store gives way to the shimmer
 * during a reload. StatusSwitch differs: it keeps its row and disables the toggle.
 */
function Status() {
  const isLoading = useAppSelector(({ roamingState }) => roamingState.roamingStatusLoading);
  // Undefined as long as the store holds no status, which is not the same as false.
  const isOn = useAppSelector(({ roamingState }) => roamingState.roamingStatus?.status);
  if (isLoading)
    return (
      <Placeholder>
        <Shimmer height={24} style={styles.loading} />
      </Placeholder>
    );
  if (isOn)
    return (
      <Text testID="Roaming-active-status" style={[typography.title, styles.on]}>
        {texts.active}
      </Text>
    );
  // False reads as inactive. Undefined, when nothing has been loaded, reads as unavailable, so
  // that a missing answer isn't presented as roaming being off.
  return (
    <Text testID="Roaming-inactive-status" style={[typography.title, styles.off]}>
      {isOn === false ? texts.inactive : texts.unavailable}
    </Text>
  );
}

function NumberRow({ user: { legacyRole, contactRoles } }: { user: AppUser }) {
  const number = toNationalNumber(legacyRole?.qlPhoneNumber);
  // One flag drives the press handling, the accessibility role and the chevron, so these have to
  // change together. If it is false, screen readers announce text instead of a button, while the
  // label on the right stays.
  const canChange = !checkSingleSubscriber(contactRoles);
  return (
    <Touchable
      disabled={!canChange}
      onPress={() => store.dispatch(IdentityActions.showSelector())}
      accessibilityRole={canChange ? 'button' : 'text'}
      style={styles.number}
    >
      <View style={styles.side}>
        <Image source={Images.icMobile} style={styles.image} />
        <Text style={typography.body}>{number}</Text>
      </View>
      <View style={styles.side}>
        <Text style={styles.change}>{serviceSelector.serviceNumberSelection}</Text>
        {canChange && <Image source={Images.chevronDown} style={styles.chevron} />}
      </View>
    </Touchable>
  );
}

const styles = StyleSheet.create({
  box: { paddingVertical: 8 },
  // Wraps with large fonts.
  status: {
    flexDirection: 'row',
    flexWrap: 'wrap',
    alignContent: 'center',
    alignItems: 'center',
    justifyContent: 'space-between',
    minHeight: 44,
    columnGap: 12,
  },
  loading: { width: 96 },
  on: { color: Colors.trueGreen },
  off: { color: Colors.qlRed },
  number: {
    flexDirection: 'row',
    flexWrap: 'wrap',
    alignContent: 'center',
    alignItems: 'center',
    justifyContent: 'space-between',
    gap: 8,
    minHeight: 44,
  },
  side: { flexDirection: 'row', alignItems: 'center', gap: 8 },
  image: { width: 24, height: 24 },
  change: { ...typography.note, color: Colors.qlMineshaft },
  chevron: { width: 20, height: 20 },
});
