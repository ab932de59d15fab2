import { useNavigation } from '@react-navigation/native';
import { Image } from 'expo-image';
import { StyleSheet } from 'react-native';
import { withPageTracker } from '../../Analytics/pageTracker';
import { BackgroundView } from '../../Components/BackgroundView';
import { GrowingScrollView } from '../../Components/Frame/GrowingScrollView';
import { ScreenHeader } from '../../Components/Frame/ScreenHeader';
import { useIsSettled } from '../../Components/Frame/useIsSettled';
import { Placeholder } from '../../Components/Notices/Placeholder';
import { Shimmer } from '../../Components/Notices/Shimmer';
import type { AppUser } from '../../Customer/appUser';
import { isPostpaid, isSignedInNonCustomer } from '../../Customer/kinds';
import type { Country } from '../../Store/countries';
import { useAppSelector } from '../../Store/hooks';
import { Colors, Spacing } from '../../Theme/AppTheme';
import { Images } from '../../Theme/Images';
import { ActiveOffers } from './ActiveOffers';
import { AssistantEntry } from './AssistantEntry';
import { CountryHeading } from './CountryHeading';
import { CountryOptions } from './CountryOptions';
import { CountrySearch } from './CountrySearch';
import { CurrentBundle } from './CurrentBundle';
import { NationalOffers } from './NationalOffers';
import { NonCustomerSheet } from './NonCustomerSheet';
import { NumberSelector } from './NumberSelector';
import { RoamingHeader } from './RoamingHeader';
import { ServiceStatus } from './ServiceStatus';
import { StandardRates } from './StandardRates';
import { StatusSwitch } from './StatusSwitch';
import { useCountry, useRoamingUser } from './useRoaming';
import { AbusiveUse, LoadError } from './Warnings';

export const RoamingScreen = withPageTracker(function RoamingScreen() {
  const navigation = useNavigation();
  const user = useRoamingUser();
  const [country, chooseCountry] = useCountry();
  if (!user) return null; // signed out; the navigator is about to show another screen
  if (isSignedInNonCustomer(user)) return <NonCustomerSheet />;

  return (
    <BackgroundView>
      <ScreenHeader navigation={navigation} isHidden headerBgColor={Colors.transparent} />
      <RoamingHeader clearCountry={country && (() => chooseCountry(undefined))} handleCloseButton={navigation.goBack} />
      {/* The key resets the scroll position for another country, and closes the sheets of another line. */}
      <GrowingScrollView
        key={`${country?.countryName} ${user.legacyRole?.qlPhoneNumber}`}
        contentContainerStyle={styles.content}
      >
        {country ? <CountryHeading country={country} /> : <ServiceStatus user={user} />}
        <Content user={user} country={country} chooseCountry={chooseCountry} />
      </GrowingScrollView>
      {!user.isSeamless && <NumberSelector user={user} />}
    </BackgroundView>
  );
}, 'RoamingScreen');

interface ContentProps {
  user: AppUser;
  country?: Country;
  chooseCountry: (country: Country) => void;
}

function Content({ user, country, chooseCountry }: ContentProps) {
  // The price list contains the names of the active offers.
  const areActiveOffersLoading = useAppSelector(
    ({ roamingState: { activeOffersList, activeOffersError }, countries: { countryData, error } }) =>
      (activeOffersList === null && !activeOffersError) || (countryData === null && !error),
  );
  if (!useIsSettled(areActiveOffersLoading))
    return (
      <Placeholder style={styles.placeholder}>
        <Shimmer height={96} />
        <Shimmer height={190} />
      </Placeholder>
    );
  return (
    <>
      <AbusiveUse />
      <NationalOffers user={user} />
      <LoadError />
      <ActiveOffers user={user} />
      {country ? <CountryContent user={user} country={country} /> : <NoCountryContent onChoose={chooseCountry} />}
      <AssistantEntry />
    </>
  );
}

const NoCountryContent = ({ onChoose }: { onChoose: (country: Country) => void }) => (
  <>
    <CountrySearch handleSelectCountry={onChoose} />
    <Image source={Images.Roaming.traveller} contentFit="contain" style={styles.traveller} />
    <StatusSwitch />
  </>
);

const CountryContent = (props: { user: AppUser; country: Country }) => {
  return (
    <>
      {!(props.user.isSeamless && isPostpaid(props.user)) && <CurrentBundle user={props.user} />}
      <CountryOptions {...props}>
        <StandardRates {...props} />
      </CountryOptions>
    </>
  );
};

const styles = StyleSheet.create({
  content: { gap: 24, padding: Spacing.screen, paddingTop: 8, paddingBottom: 2 * Spacing.screen },
  placeholder: { gap: 24 },
  traveller: { width: '100%', aspectRatio: 360 / 190 },
});
