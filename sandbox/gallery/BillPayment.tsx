import { useState } from 'react';
import { ActionButton } from '../../App/Components/Controls/ActionButton';
import { BarChart } from '../../App/OtherApps/BarChart';
import { PaymentBill } from '../../App/OtherApps/PaymentBill';
import { PayBillSheet } from '../../App/Screens/Billing/PayBillSheet';
import { PaymentTextInput } from '../../App/Screens/Billing/PaymentTextInput';
import { type PaymentScreen, PaymentScreens } from '../../App/Store/paymentModule';
import { Images } from '../../App/Theme/Images';
import { noop, Part, Stage, WithState } from './Part';
import { WithStore } from './WithStore';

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
    <WithStore>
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
    </WithStore>
  );
}

const months = [121.4, 98, 133.75, 142.5, 139.99, 142.5].map((value, i) => ({
  value,
  currency: 'lei',
  timePeriod: '1 - 30',
  year: i < 4 ? 2026 : 2027,
  shortMonth: ['Sep', 'Oct', 'Noi', 'Dec', 'Ian', 'Feb'][i],
}));

export const BillPayment = () => (
  <>
    <Part
      name="PayBillSheet"
      states={{
        'with each content': (
          <WithStore>
            <Bodies />
          </WithStore>
        ),
      }}
    />
    <Part
      name="PaymentBill"
      states={{
        'opened by a button': (
          <WithState initial={false}>
            {(isVisible, setValue) => (
              <>
                <ActionButton type="default" text="PaymentBill" onPress={() => setValue(true)} />
                <PaymentBill
                  billTitle="Ianuarie 2027"
                  isVisible={isVisible}
                  onClose={() => setValue(false)}
                  onRetry={() => setValue(false)}
                />
              </>
            )}
          </WithState>
        ),
      }}
    />
    <Part
      name="BarChart"
      states={{
        'six months': (
          <Stage>
            <BarChart data={months} width={300} height={150} seeBillLabel="Vezi factura" onBarPress={noop} />
          </Stage>
        ),
        'with a limit': (
          <Stage>
            <BarChart data={months} width={270} height={150} limit={110} limitLabel="Limită" />
          </Stage>
        ),
        'without a bill': (
          <Stage>
            <BarChart data={[]} width={300} height={150} />
          </Stage>
        ),
      }}
    />
    <Part
      name="PaymentTextInput"
      states={{
        'with the currency': (
          <WithState initial="142.5">
            {(value, setValue) => (
              <PaymentTextInput label="Sumă" value={value} onChangeText={setValue} enableRightSection rightText="lei" />
            )}
          </WithState>
        ),
        'with an icon button': (
          <WithState initial="0700100113">
            {(value, setValue) => (
              <PaymentTextInput
                label="Număr de telefon"
                value={value}
                onChangeText={setValue}
                enableRightSection
                rightIcon={Images.contacts}
                rightIconLabel="Agendă de contacte"
                onPressRightIcon={noop}
              />
            )}
          </WithState>
        ),
      }}
    />
  </>
);
