import { useEffect } from 'react';
import { topUpTagging } from '../../Analytics/topUpEvents';
import { topUpTexts as texts } from '../../Localisation/topUpTexts';
import { useAppSelector } from '../../Store/hooks';
import { showTopUpContent } from '../../Store/topUpSheet';
import { ActionButton } from '../Controls/ActionButton';
import { SheetForm } from '../Sheets/SheetForm';
import { TopUpInput } from './TopUpInput';
import type { TopUpContentProps } from './topUpContentTypes';
import type { TopUpField } from './useTopUpForm';

const NAMES: TopUpField[] = ['topUpLastName', 'topUpFirstName'];

/**
 * Form for the payer's details. Users without a password must enter their name, because the payment gateway doesn't
 * know it. For an offer, other users can change theirs.
 */
export function PayerForm({ form }: TopUpContentProps) {
  const isSeamless = useAppSelector(({ auth }) => auth.user?.isSeamless === true);
  const isForOffer = useAppSelector(({ topUp }) => topUp.isActivateOfferFlow);
  const hasNames = isSeamless || isForOffer;
  const { resetValidation, useFormSelector, validate } = form;
  useEffect(
    () => resetValidation(isSeamless ? ['topUpEmail', ...NAMES] : ['topUpEmail']),
    [resetValidation, isSeamless],
  );
  const proceed = () => {
    if (!validate()) return;
    topUpTagging.onContinuePersonalDataButtonClick();
    showTopUpContent(isForOffer ? 'activateOfferPaymentWithCard' : 'topUp');
  };
  const isEmpty = useFormSelector(
    ({ values }) => !values.topUpEmail && (!hasNames || NAMES.every((name) => !values[name])),
  );
  return (
    <SheetForm
      title={texts.enterData}
      footer={<ActionButton text={texts.continue} disabled={isEmpty} marginTop={0} onPress={proceed} />}
    >
      {hasNames && (
        <>
          <TopUpInput
            form={form}
            field="topUpLastName"
            label={texts.lastName}
            autoComplete="family-name"
            maxLength={50}
          />
          <TopUpInput
            form={form}
            field="topUpFirstName"
            label={texts.firstName}
            autoComplete="given-name"
            maxLength={50}
          />
        </>
      )}
      <TopUpInput form={form} field="topUpEmail" label={texts.email} maxLength={150} keyboardType="email-address" />
    </SheetForm>
  );
}
