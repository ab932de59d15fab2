import { Image } from 'expo-image';
import type { ComponentProps, PropsWithChildren, ReactNode } from 'react';
import { ScrollView, StyleSheet, Text, View } from 'react-native';
import { Colors, Spacing, typography } from '../../Theme/AppTheme';
import { Images } from '../../Theme/Images';
import { ActionButton } from '../Controls/ActionButton';

const { icInfoRed, icSearch, icSuccess, icWarningBlack } = Images;

const KINDS = {
  error: { icon: icWarningBlack, color: Colors.qlRed, backgroundColor: Colors.qlLightRed },
  success: { icon: icSuccess, color: Colors.qlForest, backgroundColor: '#EFF5E8' },
  information: { icon: icInfoRed, color: Colors.qlBlueLagoon, backgroundColor: '#E8F3F5' },
  /** An empty list, a search that found none. */
  nothing: { icon: icSearch, color: Colors.qlSteel, backgroundColor: Colors.qlLilyWhite },
};
const ON_RED = { color: Colors.qlWhite, backgroundColor: Colors.qlWhite20 };

interface Action {
  text: string;
  onPress: () => void;
  isBusy?: boolean;
  disabled?: boolean;
  testID?: string;
}

export type NoticeProps = PropsWithChildren<{
  kind?: keyof typeof KINDS;
  /** Changes the drawing that the kind has. */
  iconOverrides?: Partial<(typeof KINDS)['error']>;
  /** Takes the place of that drawing. */
  picture?: ReactNode;
  title?: ReactNode;
  /** May hold bold parts; a text of several paragraphs has empty lines. */
  text?: ReactNode;
  action?: Action;
  /** The other way to go on. */
  secondAction?: Action;
  /** White on the brand's red. */
  isOnRed?: boolean;
}>;

/**
 * How something ended, or why there is nothing to see: in the middle of the screen, sheet or list that it fills, what
 * can be done at its foot. Children stand below the text.
 */
export function Notice({
  kind = 'error',
  iconOverrides,
  picture,
  title,
  text,
  action,
  secondAction,
  isOnRed,
  children,
}: NoticeProps) {
  const { icon, color, backgroundColor } = { ...KINDS[kind], ...(isOnRed && ON_RED), ...iconOverrides };
  const white = isOnRed && styles.white;
  return (
    <View style={styles.notice}>
      <ScrollView tabIndex={0} alwaysBounceVertical={false} contentContainerStyle={styles.message}>
        {picture ?? (
          <View style={[styles.disc, { backgroundColor }]}>
            <Image source={icon} tintColor={color} style={styles.icon} />
          </View>
        )}
        <View
          accessibilityRole={kind === 'error' ? 'alert' : undefined}
          accessibilityLiveRegion="polite"
          style={styles.words}
        >
          {title ? (
            <Text accessibilityRole="header" testID="Error-errorText" style={[styles.title, white]}>
              {title}
            </Text>
          ) : null}
          {text ? (
            <Text testID="Error-errorText" style={[styles.text, white]}>
              {text}
            </Text>
          ) : null}
        </View>
        {children}
      </ScrollView>
      {(action || secondAction) && (
        <View style={styles.actions}>
          {action && <Button {...action} type={isOnRed ? 'white' : 'primary'} />}
          {secondAction && <Button {...secondAction} type={isOnRed ? 'white' : 'default'} mode="outlined" />}
        </View>
      )}
    </View>
  );
}

const Button = ({ isBusy, ...buttonProps }: Action & Pick<ComponentProps<typeof ActionButton>, 'type' | 'mode'>) => (
  <ActionButton {...buttonProps} loading={isBusy} marginTop={0} />
);

const styles = StyleSheet.create({
  notice: { flexGrow: 1, flexShrink: 1, padding: Spacing.sheet, paddingBottom: Spacing.foot, gap: Spacing.page },
  message: { flexGrow: 1, alignItems: 'center', justifyContent: 'center', gap: Spacing.page },
  disc: { width: 96, height: 96, borderRadius: 48, alignItems: 'center', justifyContent: 'center' },
  icon: { width: 52, height: 52 },
  words: { gap: 8 },
  title: { ...typography.title, textAlign: 'center' },
  text: { ...typography.body, textAlign: 'center' },
  white: { color: Colors.qlWhite },
  actions: { gap: 12 },
});
