import { useNavigation } from '@react-navigation/native';
import { useEffect, useRef, useState } from 'react';
import { withPageTracker } from '../../Analytics/pageTracker';
import { MYQLWebView } from '../../Components/Web/MYQLWebView';
import { appConfig } from '../../Config/appConfig';
import { AuthActions } from '../../Store/auth';
import { useAppSelector } from '../../Store/hooks';
import { store } from '../../Store/store';

const { user_actions_base_url, associate_services_url, auth_verified_url: returnUrl } = appConfig;
const PAGE = `${user_actions_base_url}${associate_services_url}?redirect_uri=${returnUrl}`;

/** Web page where users link more services to their account. Stays open until the app has loaded them. */
export const AssociateServicesScreen = withPageTracker(function AssociateServicesScreen() {
  const navigation = useNavigation();
  const [hasLinked, setLinked] = useState(false);
  const isBusy = useAppSelector(({ auth }) => auth.isAssociationLoading);
  const isDone = hasLinked && !isBusy;

  const hasLeft = useRef(false);
  function leave() {
    if (!hasLeft.current) navigation.goBack();
    hasLeft.current = true;
  }
  useEffect(() => {
    if (isDone) leave();
  });

  function handleAddress(address: string) {
    const { user } = store.getState().auth;
    if (address === `${returnUrl}?error=Cancelled`) leave();
    if (address !== returnUrl || hasLinked || !user) return; // an address may be reported more than once
    store.dispatch(AuthActions.associateServicesRequest({ user }));
    setLinked(true);
  }
  return <MYQLWebView uri={PAGE} isBusy={hasLinked} onClose={leave} onUrlChange={handleAddress} />;
}, 'AssociateServicesScreen');
