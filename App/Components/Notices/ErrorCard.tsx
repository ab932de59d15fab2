import { View } from 'react-native';
import { appStrings } from '../../Localisation/appStrings';
import { surface } from '../../Theme/AppTheme';
import { Notice } from './Notice';

interface Props {
  message: string;
  onRetry: () => void;
}

/** In the place of what could not be loaded. */
export const ErrorCard = ({ message, onRetry }: Props) => (
  <View style={[surface, { padding: 0 }]}>
    <Notice text={message} action={{ text: appStrings.COMMON.tryAgainNetwork, onPress: onRetry }} />
  </View>
);
