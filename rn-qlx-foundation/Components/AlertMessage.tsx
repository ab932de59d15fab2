// Used only by the operator's other apps.
import { type StyleProp, StyleSheet, type TextStyle, View, type ViewStyle } from 'react-native';
import { Colors } from './FoundationTheme';
import { Icon, type ImageSource } from './Icon';
import { QLText } from './QLText';
import { useFirstRowTop } from './useFirstRowTop';

interface Props {
  alertMessage: string;
  alertMessagePlaceHolders?: readonly (string | number)[];
  isVisible?: boolean;
  icon?: ImageSource;
  containerStyle?: StyleProp<ViewStyle>;
  alertMessageStyle?: StyleProp<TextStyle>;
}

/** Dark bar at the top of a screen. */
export function AlertMessage({
  alertMessage,
  alertMessagePlaceHolders,
  isVisible = false,
  icon,
  containerStyle,
  alertMessageStyle,
}: Props) {
  const paddingTop = Math.max(41.6, useFirstRowTop());
  if (!isVisible) return null;
  return (
    <View
      accessibilityRole="alert"
      style={[styles.strip, { paddingTop, minHeight: paddingTop + 31.2 }, containerStyle]}
    >
      {icon && <Icon name={icon} size={21} style={styles.icon} />}
      <QLText
        i18nKey={alertMessage}
        placeHolders={alertMessagePlaceHolders}
        style={[styles.message, alertMessageStyle]}
      />
    </View>
  );
}

const styles = StyleSheet.create({
  strip: {
    position: 'absolute',
    top: 0,
    left: 0,
    right: 0,
    zIndex: 10,
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'center',
    backgroundColor: Colors.blackTwo,
  },
  icon: { marginRight: 8 },
  message: { flexShrink: 1, fontSize: 16.6, lineHeight: 22.9, color: Colors.white },
});
