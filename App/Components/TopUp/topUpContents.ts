import { survey } from '../../Analytics/survey';
import { appStrings } from '../../Localisation/appStrings';
import type { TopUpModalContent } from '../../Store/topUpModalContent';
import { CardPaymentPage } from './CardPaymentPage';
import { FlexPayment } from './FlexPayment';
import { DebtPaymentSuccess, FlexHasDebt, FlexPaymentFailure, FlexPaymentSuccess } from './flexResults';
import { OfferConfirmation } from './OfferConfirmation';
import { OfferPayment } from './OfferPayment';
import { OtherNumberForm } from './OtherNumberForm';
import { NotEnoughCredit, OfferActivated, OfferHasDebt, OfferNotActivated } from './offerResults';
import { PayerForm } from './PayerForm';
import { TopUpPayment } from './TopUpPayment';
import type { TopUpContent } from './topUpContentTypes';
import { createNoFundsNotice, TopUpFailure, TopUpSuccess, VoucherFailure, VoucherSuccess } from './topUpResults';
import { VoucherForm } from './VoucherForm';

const TALL = ['90%', '90%'] as const;
const LOW = ['65%', '50%'] as const;
const NOTICE = ['80%', '70%'] as const;
const RESULT = ['65%', '55%'] as const;

const ACTIVATION = { title: appStrings.TOP_UP_OPTION.cta };
const FLEX = { title: appStrings.FLEX_SELF_CARE.manualPaymentModalTitle };

/** Keyed by `topUp.modalContent`. */
export const topUpContents: Partial<Record<string, TopUpContent>> = {
  topUpData: {
    Component: PayerForm,
    minHeight: ({ isSeamless }) => (isSeamless ? ['70%', '55%'] : ['45%', '35%']),
    staysWhileLoading: true,
  },
  topUp: { Component: TopUpPayment, minHeight: TALL },
  topUpFAF: {
    Component: OtherNumberForm,
    minHeight: ({ areContactsOpen }) => (areContactsOpen ? TALL : ['55%', '45%']),
    staysWhileLoading: true,
  },
  topUpScratchCard: { Component: VoucherForm, minHeight: ['55%', '50%'] },
  topUpNoSavedCard: { Component: CardPaymentPage, minHeight: TALL, backTo: 'topUp' },
  topUpSuccess: { Component: TopUpSuccess, minHeight: TALL },
  topUpFailure: { Component: TopUpFailure, minHeight: LOW },
  topUpNoFunds: { Component: createNoFundsNotice('topUp'), minHeight: TALL },
  topUpScratchCardSuccess: { Component: VoucherSuccess, minHeight: TALL },
  topUpScratchCardFailure: { Component: VoucherFailure, minHeight: LOW },
  prepaidToFlexHasDebt: { Component: FlexHasDebt, minHeight: ['70%', '60%'] },
  topUpEiaDebtPaymentSuccess: { Component: DebtPaymentSuccess, minHeight: LOW },

  activatePrepaidOffer: { ...ACTIVATION, Component: OfferConfirmation, minHeight: ['75%', '65%'] },
  activateOfferPaymentWithCard: { ...ACTIVATION, Component: OfferPayment, minHeight: NOTICE },
  activateOfferNoSavedCard: {
    ...ACTIVATION,
    Component: CardPaymentPage,
    minHeight: TALL,
    backTo: 'activateOfferPaymentWithCard',
  },
  activatePrepaidOfferSuccess: {
    ...ACTIVATION,
    Component: OfferActivated,
    minHeight: () => (survey.address ? TALL : RESULT),
  },
  activatePrepaidOfferFailure: { ...ACTIVATION, Component: OfferNotActivated, minHeight: RESULT },
  activatePrepaidOfferInsufficientFunds: { Component: NotEnoughCredit, minHeight: NOTICE },
  activatePrepaidOfferHasDebt: { Component: OfferHasDebt, minHeight: NOTICE },

  quoFlexManualPayment: { ...FLEX, Component: FlexPayment, minHeight: ['70%', '60%'] },
  quoFlexManualPaymentNoSavedCard: {
    ...FLEX,
    Component: CardPaymentPage,
    minHeight: TALL,
    backTo: 'quoFlexManualPayment',
  },
  quoFlexManualPaymentSuccess: { ...FLEX, Component: FlexPaymentSuccess, minHeight: TALL },
  quoFlexManualPaymentFailure: { ...FLEX, Component: FlexPaymentFailure, minHeight: TALL },
  quoFlexManualPaymentNoFunds: { ...FLEX, Component: createNoFundsNotice('quoFlexManualPayment'), minHeight: TALL },
} satisfies Record<TopUpModalContent, TopUpContent>;
