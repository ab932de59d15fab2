import { shopPlansTexts as texts } from '../../Localisation/shopPlansTexts';
import { useAppSelector } from '../../Store/hooks';
import { store } from '../../Store/store';
import { SubscriptionActions } from '../../Store/subscription';
import { OfferListPage } from './OfferListPage';

const open = (name: string) => store.dispatch(SubscriptionActions.getSubscriptionAttempt(name));

export function SubscriptionListScreen() {
  const { subscriptions, loading, isOpening } = useAppSelector(({ subscription }) => subscription);
  return (
    <OfferListPage
      title={texts.plans}
      offers={subscriptions}
      width={250}
      isPlan
      isLoading={loading}
      isOpening={isOpening}
      onOpen={open}
    />
  );
}
