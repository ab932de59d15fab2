import { survey } from '../../Analytics/survey';
import { appStrings } from '../../Localisation/appStrings';
import type { TopUpModalContent } from '../../Store/topUpModalContent';
import { CardPage } from './CardPage';
import { FlexPayment } from './FlexPayment';
import { CreditGivenBack, FlexNeedsCreditBack, FlexNotPaid, FlexPaid } from './flexResults';
import { OfferConfirmation } from './OfferConfirmation';
import { OfferPayment } from './OfferPayment';
import { OtherNumberForm } from './OtherNumberForm';
import { CreditToGiveBack, NotEnoughCredit, OfferActivated, OfferNotActivated } from './offerResults';
import { PayerForm } from './PayerForm';
import type { SheetBody } from './sheetBody';
import { TopUpPayment } from './TopUpPayment';
import { noFunds, TopUpFailure, TopUpSuccess, VoucherFailure, VoucherSuccess } from './topUpResults';
import { VoucherForm } from './VoucherForm';

const TALL = ['90%', '90%'] as const;
const LOW = ['65%', '50%'] as const;
const NOTICE = ['80%', '70%'] as const;
const RESULT = ['65%', '55%'] as const;

const ACTIVATION = { title: appStrings.TOP_UP_OPTION.cta };
const FLEX = { title: appStrings.FLEX_SELF_CARE.manualPaymentModalTitle };

/** By the name in `topUp.modalContent`. */
export const sheetBodies: Partial<Record<string, SheetBody>> = {
  topUpData: {
    Body: PayerForm,
    minHeight: ({ isSeamless }) => (isSeamless ? ['70%', '55%'] : ['45%', '35%']),
    isPatient: true,
  },
  topUp: { Body: TopUpPayment, minHeight: TALL },
  topUpFAF: {
    Body: OtherNumberForm,
    minHeight: ({ areContactsOpen }) => (areContactsOpen ? TALL : ['55%', '45%']),
    isPatient: true,
  },
  topUpScratchCard: { Body: VoucherForm, minHeight: ['55%', '50%'] },
  topUpNoSavedCard: { Body: CardPage, minHeight: TALL, backTo: 'topUp' },
  topUpSuccess: { Body: TopUpSuccess, minHeight: TALL },
  topUpFailure: { Body: TopUpFailure, minHeight: LOW },
  topUpNoFunds: { Body: noFunds('topUp'), minHeight: TALL },
  topUpScratchCardSuccess: { Body: VoucherSuccess, minHeight: TALL },
  topUpScratchCardFailure: { Body: VoucherFailure, minHeight: LOW },
  prepaidToFlexHasDebt: { Body: FlexNeedsCreditBack, minHeight: ['70%', '60%'] },
  topUpEiaDebtPaymentSuccess: { Body: CreditGivenBack, minHeight: LOW },

  activatePrepaidOffer: { ...ACTIVATION, Body: OfferConfirmation, minHeight: ['75%', '65%'] },
  activateOfferPaymentWithCard: { ...ACTIVATION, Body: OfferPayment, minHeight: NOTICE },
  activateOfferNoSavedCard: {
    ...ACTIVATION,
    Body: CardPage,
    minHeight: TALL,
    backTo: 'activateOfferPaymentWithCard',
  },
  activatePrepaidOfferSuccess: {
    ...ACTIVATION,
    Body: OfferActivated,
    minHeight: () => (survey.address ? TALL : RESULT),
  },
  activatePrepaidOfferFailure: { ...ACTIVATION, Body: OfferNotActivated, minHeight: RESULT },
  activatePrepaidOfferInsufficientFunds: { Body: NotEnoughCredit, minHeight: NOTICE },
  activatePrepaidOfferHasDebt: { Body: CreditToGiveBack, minHeight: NOTICE },

  quoFlexManualPayment: { ...FLEX, Body: FlexPayment, minHeight: ['70%', '60%'] },
  quoFlexManualPaymentNoSavedCard: { ...FLEX, Body: CardPage, minHeight: TALL, backTo: 'quoFlexManualPayment' },
  quoFlexManualPaymentSuccess: { ...FLEX, Body: FlexPaid, minHeight: TALL },
  quoFlexManualPaymentFailure: { ...FLEX, Body: FlexNotPaid, minHeight: TALL },
  quoFlexManualPaymentNoFunds: { ...FLEX, Body: noFunds('quoFlexManualPayment'), minHeight: TALL },
} satisfies Record<TopUpModalContent, SheetBody>;
