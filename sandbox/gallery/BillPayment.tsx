import { useState } from 'react';
import { PayBillSheet } from '../../App/Components/Billing/PayBillSheet';
import { PaymentTextInput } from '../../App/Components/Billing/PaymentTextInput';
import { ActionButton } from '../../App/Components/Controls/ActionButton';
import { type PaymentScreen, PaymentScreens } from '../../App/Store/paymentModule';
import { Images } from '../../App/Theme/Images';
import { Kept, nothing, Part } from './Part';

const bill = { value: 142.5, unit: 'lei', timePeriod: 'Factura Noiembrie  2026', invoiceNo: '7001' };
const payer = {
  firstName: 'Ana-Maria',
  lastName: 'Constantinescu',
  email: 'ana.maria.constantinescu@example.ro',
  phoneNumber: '40700100101',
  qlSid: '',
  customerId: 'CID-1001',
};

function Bodies() {
  const [screen, setScreen] = useState<PaymentScreen>('CheckOut');
  const [isVisible, setVisible] = useState(false);
  const show = (next: PaymentScreen) => {
    setScreen(next);
    setVisible(true);
  };
  return (
    <>
      {Object.values(PaymentScreens).map((name) => (
        <ActionButton key={name} type="default" text={name} onPress={() => show(name)} />
      ))}
      <PayBillSheet
        activeScreen={screen}
        isVisible={isVisible}
        billInfo={bill}
        paymentUserInfo={payer}
        onHideModal={() => setVisible(false)}
        onCheckOut={() => show('Loading')}
        onEditUserInfo={() => show('EditUserInfo')}
        onSubmitUserInfo={() => show('CheckOut')}
        onSuccessPayment={() => setVisible(false)}
        onFailPayment={() => show('CheckOut')}
      />
    </>
  );
}

/** Paying a bill. */
export const BillPayment = () => (
  <>
    <Part name="PayBillSheet" states={{ 'on each of its bodies': <Bodies /> }} />
    <Part
      name="PaymentTextInput"
      states={{
        'with the currency': (
          <Kept initial="142.5">
            {(value, setValue) => (
              <PaymentTextInput label="Sumă" value={value} onChangeText={setValue} enableRightSection rightText="lei" />
            )}
          </Kept>
        ),
        'with an icon to press': (
          <Kept initial="0700100113">
            {(value, setValue) => (
              <PaymentTextInput
                label="Număr de telefon"
                value={value}
                onChangeText={setValue}
                enableRightSection
                rightIcon={Images.contacts}
                rightIconLabel="Agendă de contacte"
                onPressRightIcon={nothing}
              />
            )}
          </Kept>
        ),
      }}
    />
  </>
);
