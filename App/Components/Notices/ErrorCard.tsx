import { View } from 'react-native';
import { appStrings } from '../../Localisation/appStrings';
import { surface } from '../../Theme/AppTheme';
import { Notice, type NoticeProps } from './Notice';

interface Props extends Pick<NoticeProps, 'secondAction'> {
  message: string;
  onRetry: () => void;
}

/** In the place of what could not be loaded. */
export const ErrorCard = ({ message, onRetry, secondAction }: Props) => (
  <View style={[surface, { padding: 0 }]}>
    <Notice
      text={message}
      action={{ text: appStrings.COMMON.tryAgainNetwork, onPress: onRetry }}
      secondAction={secondAction}
    />
  </View>
);
