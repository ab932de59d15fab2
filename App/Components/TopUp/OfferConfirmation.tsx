import { StyleSheet, Text, View } from 'react-native';
import { offerTopUpTagging, tnpsTagging } from '../../Analytics/topUpEvents';
import { formatEuros } from '../../Localisation/amounts';
import { appStrings } from '../../Localisation/appStrings';
import { activationTexts } from '../../Localisation/paymentStatusTexts';
import { topUpTexts } from '../../Localisation/topUpTexts';
import { topUpService } from '../../Services/topUp';
import { usePaymentStatus, usePhoneNumber } from '../../Store/hooks';
import type { Option } from '../../Store/prepaidOffers';
import { store } from '../../Store/store';
import { optionKey, TopUpActions } from '../../Store/topUp';
import { showTopUpContent } from '../../Store/topUpSheet';
import { Spacing, typography } from '../../Theme/AppTheme';
import { ActionButton } from '../Controls/ActionButton';
import { BoldText } from '../Controls/BoldText';
import { Heading } from '../Controls/Heading';
import { PaymentStatusNote } from '../Notices/PaymentStatusNote';
import { SheetForm } from '../Sheets/SheetForm';
import type { TopUpContentProps } from './topUpContentTypes';
import { useTopUpSheetSelector } from './useTopUpSheetSelector';

const texts = appStrings.TOP_UP_OPTION;

function activate({ offerId }: Option) {
  const { customerType, qlPhoneNumber, sid } = store.getState().auth.user?.legacyRole ?? {};
  tnpsTagging.onTnpsExtraOptionReoBuyClick('reo_credit');
  store.dispatch(TopUpActions.activatePrepaidOfferRequest({ customerType, qlPhoneNumber, sid, offerId }));
}

export function OfferConfirmation({ dismiss }: TopUpContentProps) {
  const offer = useTopUpSheetSelector(({ topUp }) => topUp.selectedOffer);
  const isFromCredit = useTopUpSheetSelector(({ topUp }) => topUp.activateOfferWithExistentCredit);
  const ownNumber = usePhoneNumber();
  const paymentKey = optionKey(offer?.offerId, ownNumber);
  const isRunning = usePaymentStatus(paymentKey) === 'running';
  if (!offer) return null;
  const question = `${texts.question}${offer.offerName}?`;
  const confirm = () => {
    offerTopUpTagging.onConfirmActivateOfferClick(offer);
    if (isFromCredit) activate(offer);
    else showTopUpContent(topUpService.renderActivateOfferModalContent());
  };
  const quit = () => {
    dismiss();
    offerTopUpTagging.onQuitActivateOfferClick(offer);
  };
  return (
    <SheetForm
      footer={
        <View style={styles.buttons}>
          <ActionButton text={texts.confirm} loading={isRunning} marginTop={0} onPress={confirm} />
          <ActionButton text={texts.quit} type="default" mode="outlined" marginTop={0} onPress={quit} />
        </View>
      }
    >
      <View style={styles.question}>
        <PaymentStatusNote paymentKey={paymentKey} texts={activationTexts} />
        <Heading size="title">{question}</Heading>
        <Text style={typography.body}>
          {isFromCredit ? (
            <>
              {texts.subtitle}
              <BoldText>{formatEuros(offer.offerPrice)}</BoldText>
              {texts.subtitleContinue}
            </>
          ) : (
            topUpTexts.offerByCard
          )}
        </Text>
        {offer.offerCategory === 'Roaming' && <Text style={typography.body}>{topUpTexts.endsNationalOffers}</Text>}
        {offer.offerName.includes('Nationala') && <Text style={typography.body}>{topUpTexts.onlyInRomania}</Text>}
      </View>
    </SheetForm>
  );
}

const styles = StyleSheet.create({
  question: { gap: Spacing.screen },
  buttons: { gap: 10 },
});
