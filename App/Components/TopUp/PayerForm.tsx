import { useEffect } from 'react';
import { topUpTagging } from '../../Analytics/topUpEvents';
import { topUpTexts as texts } from '../../Localisation/topUpTexts';
import { useAppSelector } from '../../Store/hooks';
import { showTopUpContent } from '../../Store/topUpSheet';
import { ActionButton } from '../Controls/ActionButton';
import { SheetForm } from '../Sheets/SheetForm';
import type { SheetBodyProps } from './sheetBody';
import { TopUpInput } from './TopUpInput';
import type { TopUpField } from './useTopUpForm';

const NAMES: TopUpField[] = ['topUpLastName', 'topUpFirstName'];

/** Who pays. Without a password the gateway knows nobody by name. */
export function PayerForm({ form }: SheetBodyProps) {
  const isSeamless = useAppSelector(({ auth }) => auth.user?.isSeamless === true);
  const isForOffer = useAppSelector(({ topUp }) => topUp.isActivateOfferFlow);
  const hasNames = isSeamless || isForOffer;
  const { begin, useTyped, validate } = form;
  useEffect(() => begin(isSeamless ? ['topUpEmail', ...NAMES] : ['topUpEmail']), [begin, isSeamless]);
  const proceed = () => {
    if (!validate()) return;
    topUpTagging.onContinuePersonalDataButtonClick();
    showTopUpContent(isForOffer ? 'activateOfferPaymentWithCard' : 'topUp', {
      spinnerLoading: false,
      isTopUpDataEdit: false,
    });
  };
  const isEmpty = useTyped(({ values }) => !values.topUpEmail && (!hasNames || NAMES.every((name) => !values[name])));
  return (
    <SheetForm
      title={texts.enterData}
      foot={<ActionButton allowsQuickPress text={texts.continue} disabled={isEmpty} marginTop={0} onPress={proceed} />}
    >
      {hasNames && (
        <>
          <TopUpInput form={form} field="topUpLastName" label={texts.lastName} maxLength={50} />
          <TopUpInput form={form} field="topUpFirstName" label={texts.firstName} maxLength={50} />
        </>
      )}
      <TopUpInput form={form} field="topUpEmail" label={texts.email} maxLength={150} keyboardType="email-address" />
    </SheetForm>
  );
}
