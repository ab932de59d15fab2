import { Text } from 'react-native';
import { BoldText } from '../../Components/Controls/BoldText';
import { typography } from '../../Theme/AppTheme';

/** Price such as "0.75€/min", with the amount in bold. */
export function Price({ value }: { value: string | number }) {
  const [amount, ...unit] = String(value).split('/');
  return (
    <Text style={typography.body}>
      <BoldText>{amount}</BoldText>
      {unit.length > 0 && `/${unit.join('/')}`}
    </Text>
  );
}
