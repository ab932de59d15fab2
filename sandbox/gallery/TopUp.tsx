import { useState } from 'react';
import { Text, View } from 'react-native';
import { ContactsPicker } from '../../App/Components/Forms/ContactsPicker';

export function TopUp() {
  const [number, setNumber] = useState('');
  return (
    <View>
      <Text>{`Number: ${number}`}</Text>
      <ContactsPicker setPhoneNumber={setNumber} />
    </View>
  );
}
