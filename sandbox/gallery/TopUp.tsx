import { useState } from 'react';
import { Text, View } from 'react-native';
import { ContactsPicker } from '../../App/Components/Forms/ContactsPicker';
import { CreditWheel } from '../../App/Components/TopUp/CreditWheel';
import { WHEEL_VALUES } from '../../App/Store/topUp';

export function TopUp() {
  const [amount, setAmount] = useState(5);
  const [number, setNumber] = useState('');
  return (
    <View>
      <CreditWheel
        wheelValues={WHEEL_VALUES}
        selectedIndex={4}
        currency="€"
        onValueChange={({ value }) => setAmount(value)}
      />
      <Text>{`Amount: ${amount}`}</Text>
      <Text>{`Number: ${number}`}</Text>
      <ContactsPicker setPhoneNumber={setNumber} />
    </View>
  );
}
