import { LinearGradient } from 'expo-linear-gradient';
import type { PropsWithChildren } from 'react';
import { type DimensionValue, StyleSheet, View } from 'react-native';
import { Colors, Fonts, IS_IOS_DEVICE, RED_GRADIENT, Spacing } from '../../Theme/AppTheme';
import { CloseButton } from '../Controls/BackAndCloseButtons';
import { CompactText } from '../Controls/CompactText';
import { Sheet, type SheetProps } from './Sheet';

interface CloseHandlers {
  /** Called when the user taps the close button. */
  toggleModal: () => void;
  /** Called after a tap on the backdrop or a completed swipe. */
  onDismiss: () => void;
}

/** `onClose` replaces all handlers that are missing. */
type CloseProps = ({ onClose: () => void } & Partial<CloseHandlers>) | ({ onClose?: undefined } & CloseHandlers);

export type BottomSheetModalProps = PropsWithChildren<{
  isModalVisible?: boolean;
  onBackButtonPress?: () => void;
  onShow?: () => void;
  /** Open the next sheet here. */
  onHide?: () => void;
  type?: 'primary' | 'secondary';
  title?: string;
  minHeight?: DimensionValue;
  maxHeight?: DimensionValue;
  /** Whether iOS also uses `minHeight` unchanged. */
  hasExactMinHeight?: boolean;
  swipeDirection?: SheetProps['swipeDirection'];
  /** Set this to false for full-screen sheets, because the screen below is visible around the handle. */
  hasHandle?: SheetProps['hasHandle'];
  applyContentPaddingHorizontal?: boolean;
  /** Background gradient for the secondary type. */
  customBgColor?: readonly [string, string, string] | false;
  closeIconHidden?: boolean;
  closeTestID?: string;
  hiddenHeader?: boolean;
  hasOwnScroll?: boolean;
}> &
  CloseProps;

const WHITE = [Colors.qlWhite, Colors.qlWhite, Colors.qlWhite] as const;

/** On iOS, low sheets are 10% higher, because they have less room for their content there. */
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
  closeTestID,
  hiddenHeader = false,
  hasOwnScroll,
  children,
}: BottomSheetModalProps) {
  const isRed = type === 'primary';
  const color = isRed ? Colors.qlWhite : Colors.qlMineshaft;
  const gradient = isRed ? RED_GRADIENT : customBgColor || WHITE;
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
              <CompactText accessibilityRole="header" style={[styles.title, { color }]}>
                {title}
              </CompactText>
            ) : null}
            {!closeIconHidden && (
              <CloseButton size={24} color={color} onPress={toggleModal} style={styles.close} testID={closeTestID} />
            )}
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
  close: { margin: -10, marginLeft: 'auto' }, // aligns the icon, not its touch target, with the content
});
