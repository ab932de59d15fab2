import { Image } from 'expo-image';
import type { PropsWithChildren } from 'react';
import { StyleSheet } from 'react-native';
import { ALERT_ERRORS } from '../../Localisation/alertErrors';
import { appStrings } from '../../Localisation/appStrings';
import { cartTexts as texts } from '../../Localisation/cartTexts';
import { rootNavigationService } from '../../Navigation/rootNavigationService';
import { Notice, type NoticeProps } from '../Notices/Notice';

type Props = PropsWithChildren<{
  /** Whether the cart failed to load, so that it may not be empty. */
  hasFailed: boolean;
  onRetry: () => void;
  text?: string;
  action?: NoticeProps['action'];
}>;

const BACK_TO_SHOP = { text: texts.backToShop, onPress: () => rootNavigationService.navigate('EshopDashboardScreen') };

/** Replaces the cart's content if it is empty or failed to load. */
export function CartFallback({ hasFailed, onRetry, text = texts.emptyText, action = BACK_TO_SHOP, children }: Props) {
  if (hasFailed)
    return (
      <Notice
        text={ALERT_ERRORS.alert_all_data_not_loaded}
        action={{ text: appStrings.COMMON.tryAgainNetwork, onPress: onRetry }}
      >
        {children}
      </Notice>
    );
  return (
    <Notice
      kind="nothing"
      image={<Image source={require('../../Images/Eshop/SimReplacement/cos-icon.svg')} style={styles.icon} />}
      title={texts.empty}
      text={text}
      action={action}
    >
      {children}
    </Notice>
  );
}

const styles = StyleSheet.create({ icon: { width: 96, height: 96 } });
