import { type RefObject, useEffect, useMemo, useRef, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { WhiteHeader } from '../../Components/Frame/WhiteHeader';
import { Notice } from '../../Components/Notices/Notice';
import { createSameSiteGuard } from '../../Components/Web/createSameSiteGuard';
import { WebPage } from '../../Components/Web/WebPage';
import { CLUB_ENTRIES } from '../../Components/Web/webStorageCleanup';
import { appConfig } from '../../Config/appConfig';
import type { ItemNavigation } from '../../Customer/dashboardContent';
import { appStrings } from '../../Localisation/appStrings';
import { useRouteParams } from '../../Navigation/routeParams';
import { getAge } from '../../Platform/getAge';
import { AuthActions } from '../../Store/auth';
import { useAppSelector } from '../../Store/hooks';
import { store } from '../../Store/store';
import { Colors } from '../../Theme/AppTheme';

/** The loyalty club. Its web page identifies the customer by the access token. */
export function DashboardWebviewScreenLoyalty() {
  const { item } = useRouteParams<'DashboardWebviewScreenLoyalty'>();
  const { title, navigation: club = {} } = item?.extraInfo ?? {};
  const accessToken = useAppSelector(({ auth }) => auth.user?.accessToken);
  const refreshToken = useAppSelector(({ auth }) => auth.user?.refreshToken);
  const lastRenewalRef = useRef(0);
  return (
    <View style={styles.screen}>
      <WhiteHeader exitButton="close" title={club.title ?? title ?? item?.title} />
      {/* The key reloads the first page after a token refresh. */}
      {accessToken && <Club key={refreshToken} {...{ club, accessToken, lastRenewalRef }} />}
    </View>
  );
}

/** Prevents an endless loop if the club rejects each new token. */
const MIN_RENEWAL_INTERVAL_MS = 30_000;

interface ClubProps {
  club: ItemNavigation;
  accessToken: string;
  /** When the club last caused a token refresh, in ms. */
  lastRenewalRef: RefObject<number>;
}

function Club({ club, accessToken, lastRenewalRef }: ClubProps) {
  const { url = '', refreshTokenRoute = 'refreshToken' } = club;
  // The content determines which page opens, but only the configured origin receives the token.
  const pageData = useMemo(
    () => ({
      origin: appConfig.loyalty_url,
      entries: Object.fromEntries(CLUB_ENTRIES.map((name) => [name, accessToken])),
    }),
    [accessToken],
  );
  const hasRequestedRenewalRef = useRef(false);
  const isRenewing = useAppSelector(({ auth }) => auth.loading);
  const [hasRenewalFailed, setRenewalFailed] = useState(false);
  // A successful refresh replaces this component. If it is still here afterwards, the refresh has failed.
  useEffect(() => setRenewalFailed(hasRequestedRenewalRef.current && !isRenewing), [isRenewing]);
  /** The page opens this address when its token has expired. */
  const handleAddress = (address: string) => {
    if (hasRequestedRenewalRef.current || address !== `${url}${refreshTokenRoute}`) return;
    hasRequestedRenewalRef.current = true;
    if (getAge(lastRenewalRef.current) < MIN_RENEWAL_INTERVAL_MS) return setRenewalFailed(true);
    lastRenewalRef.current = Date.now();
    store.dispatch(AuthActions.refreshTokenAttempt());
  };
  const retry = () => {
    hasRequestedRenewalRef.current = false;
    lastRenewalRef.current = 0;
    setRenewalFailed(false);
  };
  if (hasRenewalFailed)
    return (
      <Notice
        text={appStrings.COMMON.serviceDown}
        action={{ text: appStrings.COMMON.tryAgainNetwork, onPress: retry }}
      />
    );
  return (
    <WebPage
      source={{ uri: url }}
      pageData={pageData}
      shouldOpen={createSameSiteGuard(url)}
      onUrlChange={handleAddress}
    />
  );
}

const styles = StyleSheet.create({
  screen: { flex: 1, backgroundColor: Colors.qlWhite },
});
