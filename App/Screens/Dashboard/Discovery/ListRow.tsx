import type { ComponentProps } from 'react';
import { type StyleProp, StyleSheet, type TextStyle, View, type ViewStyle } from 'react-native';
import { FoundationTheme, Icon, type IconTypes, QLButton, QLText } from 'rn-qlx-foundation';
import { useFontScale } from 'rn-qlx-foundation/Components/textSize';
import { Touchable } from '../../../Components/Controls/Touchable';
import { growingItem, typography } from '../../../Theme/AppTheme';
import { getImage, type ImagesByName, type RowItem } from './types';

type IconType = keyof typeof IconTypes;
type IconStyle = ComponentProps<typeof Icon>['style'];
type Button = ComponentProps<typeof QLButton>;

/** Row of a `ShowMoreList`. The `…AccessibilityLabel` fields are test IDs. */
export interface RowDescriptor extends Pick<RowItem, 'extraInfo'> {
  onPress: () => void;
  leftIconType?: IconType;
  leftIconSize?: number;
  leftIconColor?: string;
  leftIconStyle?: IconStyle;
  showRightIcon?: boolean;
  rightIconType?: IconType;
  rightIconName?: string;
  rightIconSize?: number;
  rightIconColor?: string;
  rightIconStyle?: IconStyle;
  /** Whether the whole row reacts to taps, not just its button. */
  isClickable?: boolean;
  buttonText?: string;
  buttonType?: Button['type'];
  buttonDisabled?: boolean;
  buttonStyle?: Button['style'];
  buttonDisabledStyle?: Button['disabledStyle'];
  buttonTextStyle?: Button['textStyle'];
  buttonDisabledTextStyle?: Button['disabledTextStyle'];
  containerStyle?: StyleProp<ViewStyle>;
  textStyle?: StyleProp<TextStyle>;
  itemAccessibilityLabel?: string;
  itemIconAccessibilityLabel?: string;
  itemTitleAccessibilityLabel?: string;
  itemRightIconAccessibilityLabel?: string;
  itemButtonAccessibilityLabel?: string;
}

type Props = Omit<RowDescriptor, 'extraInfo'> & { title: string; leftIconName?: string; images: ImagesByName };

export function ListRow({ title, images, isClickable = true, onPress, ...rest }: Props) {
  const { colors } = FoundationTheme.useTheme();
  const titleStyle = { flexBasis: MIN_TITLE_WIDTH * useFontScale() };
  const style = [styles.row, { borderColor: colors.borderColor }, rest.containerStyle];
  const content = (
    <>
      <Icon
        type={rest.leftIconType}
        name={getImage(images, rest.leftIconName)}
        size={rest.leftIconSize ?? 30}
        color={rest.leftIconColor}
        style={rest.leftIconStyle}
        testID={rest.itemIconAccessibilityLabel}
      />
      <QLText
        i18nKey={title}
        testID={rest.itemTitleAccessibilityLabel}
        style={[typography.body, styles.title, titleStyle, { color: colors.headerTitleColor }, rest.textStyle]}
      />
      {rest.showRightIcon && (
        <Icon
          type={rest.rightIconType ?? 'simpleLine'}
          name={getImage(images, rest.rightIconName)}
          size={rest.rightIconSize ?? 30}
          color={rest.rightIconColor}
          style={rest.rightIconStyle}
          testID={rest.itemRightIconAccessibilityLabel}
        />
      )}
      {rest.buttonText && (
        <QLButton
          type={rest.buttonType}
          title={rest.buttonText}
          onPress={onPress}
          disabled={rest.buttonDisabled}
          style={[styles.button, rest.buttonStyle]}
          disabledStyle={rest.buttonDisabledStyle}
          textStyle={rest.buttonTextStyle}
          disabledTextStyle={rest.buttonDisabledTextStyle}
          testID={rest.itemButtonAccessibilityLabel}
        />
      )}
    </>
  );
  return isClickable ? (
    <Touchable onPress={onPress} testID={rest.itemAccessibilityLabel} pressedStyle={styles.pressed} style={style}>
      {content}
    </Touchable>
  ) : (
    <View testID={rest.itemAccessibilityLabel} style={style}>
      {content}
    </View>
  );
}

/** In points, at the default font size. With larger fonts, the button wraps below the title. */
const MIN_TITLE_WIDTH = 80;

const styles = StyleSheet.create({
  row: { flexDirection: 'row', flexWrap: 'wrap', alignItems: 'center', gap: 12, borderTopWidth: 1 },
  title: growingItem,
  button: { marginLeft: 'auto' },
  pressed: { opacity: 0.7, transform: [] },
});
