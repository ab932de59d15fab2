import { TopUpCardPage } from './CardPage';
import { OtherNumberForm } from './OtherNumberForm';
import { PayerForm } from './PayerForm';
import type { SheetBody } from './sheetBody';
import { TopUpPayment } from './TopUpPayment';
import { TopUpFailure, TopUpNoFunds, TopUpSuccess, VoucherFailure, VoucherSuccess } from './topUpResults';
import { VoucherForm } from './VoucherForm';

const TALL = ['90%', '90%'] as const;
const LOW = ['65%', '50%'] as const;

/** What the top-up sheet shows, by the key in `topUp.modalContent`. */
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
  topUpNoSavedCard: { Body: TopUpCardPage, minHeight: TALL, backTo: 'topUp' },
  topUpSuccess: { Body: TopUpSuccess, minHeight: TALL },
  topUpFailure: { Body: TopUpFailure, minHeight: LOW },
  topUpNoFunds: { Body: TopUpNoFunds, minHeight: TALL },
  topUpScratchCardSuccess: { Body: VoucherSuccess, minHeight: TALL },
  topUpScratchCardFailure: { Body: VoucherFailure, minHeight: LOW },
};
