import { ActionButton } from '../../Components/Controls/ActionButton';
import { FormMessage } from '../../Components/Forms/FormMessage';
import { useAddToCart } from '../../Components/Shop/useAddToCart';
import { ALERT_ERRORS } from '../../Localisation/alertErrors';
import { shopPlansTexts as texts } from '../../Localisation/shopPlansTexts';
import { CartActions } from '../../Store/cart';
import { useAppSelector } from '../../Store/hooks';
import { OfferPage } from './OfferPage';

/** Only opens after the SIM card is loaded, so it needs no fallback. */
export function SimScreen() {
  const sim = useAppSelector(({ simOnly }) => simOnly.simProduct);
  const { add, isAdding, hasFailed } = useAddToCart();
  const skuId = sim?.defaultSku?.id;
  return (
    <OfferPage
      title={texts.sims}
      image={require('../../Images/Eshop/simCard.svg')}
      offer={sim}
      note={texts.simPrice}
      fallback={null}
    >
      <ActionButton
        text={texts.addToCart}
        loading={isAdding}
        disabled={skuId === undefined || !sim?.salePrice}
        marginTop={0}
        onPress={() => add(CartActions.addToCartSimOnlyAttempt(skuId))}
      />
      <FormMessage isVisible={hasFailed} message={ALERT_ERRORS.alert_error_message} />
    </OfferPage>
  );
}
