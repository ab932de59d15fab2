import type { ComponentProps } from 'react';
import { type StyleProp, StyleSheet, type TextStyle, useWindowDimensions, View, type ViewStyle } from 'react-native';
import { FoundationTheme, Icon, type IconTypes, QLButton, QLText } from 'rn-qlx-foundation';
import { typography } from '../../Theme/AppTheme';
import { Touchable } from '../Controls/Touchable';
import { type Pictures, pictureOf, type RowItem } from './types';

type IconType = keyof typeof IconTypes;
type IconStyle = ComponentProps<typeof Icon>['style'];
type Button = ComponentProps<typeof QLButton>;

/** A row as its list is given it. The labels name its parts to tests. */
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
  /** False: only its button can be pressed. */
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

type Props = Omit<RowDescriptor, 'extraInfo'> & { title: string; leftIconName?: string; images: Pictures };

export function ListRow({ title, images, isClickable = true, onPress, ...look }: Props) {
  const { colors } = FoundationTheme.useTheme();
  const titlePlace = { flexBasis: LEAST_TITLE * useWindowDimensions().fontScale };
  const style = [styles.row, { borderColor: colors.borderColor }, look.containerStyle];
  const content = (
    <>
      <Icon
        type={look.leftIconType}
        name={pictureOf(images, look.leftIconName)}
        size={look.leftIconSize ?? 30}
        color={look.leftIconColor}
        style={look.leftIconStyle}
        testID={look.itemIconAccessibilityLabel}
      />
      <QLText
        i18nKey={title}
        testID={look.itemTitleAccessibilityLabel}
        style={[typography.body, styles.title, titlePlace, { color: colors.headerTitleColor }, look.textStyle]}
      />
      {look.showRightIcon && (
        <Icon
          type={look.rightIconType ?? 'simpleLine'}
          name={pictureOf(images, look.rightIconName)}
          size={look.rightIconSize ?? 30}
          color={look.rightIconColor}
          style={look.rightIconStyle}
          testID={look.itemRightIconAccessibilityLabel}
        />
      )}
      {look.buttonText && (
        <QLButton
          type={look.buttonType}
          title={look.buttonText}
          onPress={onPress}
          disabled={look.buttonDisabled}
          style={[styles.button, look.buttonStyle]}
          disabledStyle={look.buttonDisabledStyle}
          textStyle={look.buttonTextStyle}
          disabledTextStyle={look.buttonDisabledTextStyle}
          testID={look.itemButtonAccessibilityLabel}
        />
      )}
    </>
  );
  return isClickable ? (
    <Touchable onPress={onPress} testID={look.itemAccessibilityLabel} pressedStyle={styles.pressed} style={style}>
      {content}
    </Touchable>
  ) : (
    <View testID={look.itemAccessibilityLabel} style={style}>
      {content}
    </View>
  );
}

/** Points that a title needs in letters of the usual size. Where larger ones don't fit, the button stands below it. */
const LEAST_TITLE = 80;

const styles = StyleSheet.create({
  row: { flexDirection: 'row', flexWrap: 'wrap', alignItems: 'center', gap: 12, borderTopWidth: 1 },
  title: { flexGrow: 1, flexShrink: 1 },
  button: { marginLeft: 'auto' },
  pressed: { opacity: 0.7, transform: [] },
});
