import { LinearGradient } from 'expo-linear-gradient';
import type { PropsWithChildren } from 'react';
import { type DimensionValue, StyleSheet, Text, View } from 'react-native';
import { Colors, Fonts, IS_IOS_DEVICE, Spacing } from '../../Theme/AppTheme';
import { CloseButton } from '../Controls/BackAndCloseButtons';
import { Sheet, type SheetProps } from './Sheet';

interface CloseHandlers {
  /** The cross. */
  toggleModal: () => void;
  /** A press beside the sheet, and a completed swipe. */
  onDismiss: () => void;
}

/** `onClose` serves each way to close the sheet that has no function of its own. */
type CloseProps = ({ onClose: () => void } & Partial<CloseHandlers>) | ({ onClose?: undefined } & CloseHandlers);

export type BottomSheetModalProps = PropsWithChildren<{
  isModalVisible?: boolean;
  onBackButtonPress?: () => void;
  onShow?: () => void;
  /** The place to open another sheet. */
  onHide?: () => void;
  type?: 'primary' | 'secondary';
  title?: string;
  minHeight?: DimensionValue;
  maxHeight?: DimensionValue;
  /** iOS too takes `minHeight` as it is given. */
  hasExactMinHeight?: boolean;
  /** Null: it can't be swiped away. */
  swipeDirection?: SheetProps['swipeDirection'];
  /** False for a sheet that takes the whole screen: above its handle the screen below would show. */
  hasHandle?: SheetProps['hasHandle'];
  applyContentPaddingHorizontal?: boolean;
  /** Of the body of the secondary type. */
  customBgColor?: readonly [string, string, string] | false;
  closeIconHidden?: boolean;
  hiddenHeader?: boolean;
  /** The content scrolls by itself: a long list, a web page. */
  hasOwnScroll?: boolean;
}> &
  CloseProps;

const RED = ['#A90000', '#E60000', '#FF0000'] as const;
const WHITE = ['#ffffff', '#ffffff', '#ffffff'] as const;

/** iOS leaves a low sheet less room for its content: it begins higher there. */
function minHeightOnIOS(height: DimensionValue): DimensionValue {
  const percent = typeof height === 'string' && height.endsWith('%') ? Number.parseFloat(height) : Number.NaN;
  return percent <= 80 ? `${percent + 10}%` : height;
}

export function BottomSheetModal({
  isModalVisible = false,
  onClose = () => {},
  toggleModal = onClose,
  onDismiss = onClose,
  onBackButtonPress = onClose,
  onShow,
  onHide,
  type = 'primary',
  title,
  minHeight = '50%',
  maxHeight = '90%',
  hasExactMinHeight = false,
  swipeDirection = 'down',
  hasHandle,
  applyContentPaddingHorizontal = true,
  customBgColor = false,
  closeIconHidden = false,
  hiddenHeader = false,
  hasOwnScroll,
  children,
}: BottomSheetModalProps) {
  const isRed = type === 'primary';
  const color = isRed ? Colors.qlWhite : Colors.qlMineshaft;
  const gradient = isRed ? RED : customBgColor || WHITE;
  return (
    <Sheet
      isVisible={isModalVisible}
      label={title}
      onClose={onDismiss}
      onBackKey={onBackButtonPress}
      onShown={onShow}
      onHidden={onHide}
      swipeDirection={swipeDirection}
      hasHandle={hasHandle}
      minHeight={IS_IOS_DEVICE && !hasExactMinHeight ? minHeightOnIOS(minHeight) : minHeight}
      maxHeight={maxHeight}
      hasOwnScroll={hasOwnScroll}
      panelStyle={{ backgroundColor: gradient[1] }}
      bodyStyle={applyContentPaddingHorizontal && styles.padded}
      background={
        <LinearGradient
          colors={gradient}
          locations={[0, 0.54, 1]}
          start={{ x: 0, y: 0 }}
          end={{ x: 1, y: 1 }}
          style={StyleSheet.absoluteFill}
        />
      }
      header={
        !hiddenHeader && (
          <View style={styles.header}>
            {title ? (
              <Text accessibilityRole="header" style={[styles.title, { color }]}>
                {title}
              </Text>
            ) : null}
            {!closeIconHidden && <CloseButton size={24} color={color} onPress={toggleModal} style={styles.close} />}
          </View>
        )
      }
    >
      {children}
    </Sheet>
  );
}

const styles = StyleSheet.create({
  padded: { paddingHorizontal: Spacing.sheet, paddingBottom: Spacing.sheet },
  header: {
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'space-between',
    padding: Spacing.sheet,
  },
  title: { flexShrink: 1, fontSize: 16, lineHeight: 22, ...Fonts.quorvel.bold },
  close: { margin: -10, marginLeft: 'auto' }, // the drawing stands on the edge of the content, with a title or without
});
