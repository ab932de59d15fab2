import { useState } from 'react';
import { ActionButton } from '../../Components/Controls/ActionButton';
import { FormMessage } from '../../Components/Forms/FormMessage';
import { Notice } from '../../Components/Notices/Notice';
import { useAddToCart } from '../../Components/Shop/useAddToCart';
import { ALERT_ERRORS } from '../../Localisation/alertErrors';
import { shopPlansTexts as texts } from '../../Localisation/shopPlansTexts';
import { BUY_LABELS, shopTexts } from '../../Localisation/shopTexts';
import { rootNavigationService } from '../../Navigation/rootNavigationService';
import { CartActions } from '../../Store/cart';
import { useAppSelector } from '../../Store/hooks';
import type { ServicePlan } from '../../Store/productDetails';
import { OfferPage } from './OfferPage';

export function SubscriptionScreen() {
  const plan = useAppSelector(({ subscription }) => subscription.subscription);
  return (
    <OfferPage
      title={texts.plans}
      image={require('../../Images/Eshop/plan.svg')}
      offer={plan}
      note={texts.planPrice}
      fallback={
        <Notice
          kind="nothing"
          title={texts.planGone}
          action={{ text: texts.otherPlans, onPress: rootNavigationService.goBack }}
        />
      }
    >
      {plan && <BuyPlanButtons plan={plan} />}
    </OfferPage>
  );
}

function BuyPlanButtons({ plan: { defaultSku, salePrice } }: { plan: ServicePlan }) {
  const { appFlow, subscriptionNotEligibleForRET } = useAppSelector(({ flow }) => flow);
  const [isForNewNumber, setForNewNumber] = useState(false);
  const { add, isAdding, hasFailed } = useAddToCart();
  if (defaultSku?.id === undefined) return null;

  const addToCart = (isNewNumber: boolean) => {
    setForNewNumber(isNewNumber);
    add(CartActions.addToCartServiceOnlyAttempt(defaultSku.id, isNewNumber));
  };
  return (
    <>
      {!subscriptionNotEligibleForRET && (
        <ActionButton
          text={appFlow ? BUY_LABELS[appFlow] : shopTexts.buyWithOwnNumber}
          loading={isAdding && !isForNewNumber}
          disabled={!salePrice || (isAdding && isForNewNumber)}
          marginTop={0}
          onPress={() => addToCart(false)}
        />
      )}
      <ActionButton
        text={texts.newNumber}
        type="secondary"
        mode="outlined"
        loading={isAdding && isForNewNumber}
        disabled={!salePrice || (isAdding && !isForNewNumber)}
        marginTop={0}
        onPress={() => addToCart(true)}
      />
      <FormMessage isVisible={hasFailed} message={ALERT_ERRORS.alert_error_message} />
    </>
  );
}
