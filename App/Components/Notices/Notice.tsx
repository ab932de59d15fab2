import { Image } from 'expo-image';
import type { ComponentProps, PropsWithChildren, ReactNode } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import { Colors, IS_SMALL_DEVICE, Spacing, typography } from '../../Theme/AppTheme';
import { Images } from '../../Theme/Images';
import { ActionButton } from '../Controls/ActionButton';
import { CompactText } from '../Controls/CompactText';
import { ContentWithFooter } from '../Frame/ContentWithFooter';
import { ReadAloud } from './ReadAloud';

const { icInfoRed, icSearch, icSuccess, icWarningBlack } = Images;

export const NOTICE_STYLES = {
  error: { icon: icWarningBlack, color: Colors.qlRed, backgroundColor: Colors.qlLightRed },
  success: { icon: icSuccess, color: Colors.qlForest, backgroundColor: Colors.qlLightGreen },
  information: { icon: icInfoRed, color: Colors.qlBlueLagoon, backgroundColor: Colors.qlLightBlue },
  /** For an empty list or a search without results. */
  nothing: { icon: icSearch, color: Colors.qlSteel, backgroundColor: Colors.qlLilyWhite },
};
const ON_RED = { color: Colors.qlWhite, backgroundColor: Colors.qlWhite20 };

/** With larger text, long words don't fit on a line. */
const MAX_TITLE_SCALE = 2;

interface Action {
  text: string;
  onPress: () => void;
  isBusy?: boolean;
  disabled?: boolean;
  testID?: string;
}

export type NoticeProps = PropsWithChildren<{
  kind?: keyof typeof NOTICE_STYLES;
  /** Replaces the icon or its colours. */
  iconOverrides?: Partial<(typeof NOTICE_STYLES)['error']>;
  /** Shown instead of the icon. `false` hides it. */
  image?: ReactNode;
  title?: ReactNode;
  /** Can contain bold parts. Empty lines separate paragraphs. Links belong in `children`, see `ReadAloud`. */
  text?: ReactNode;
  action?: Action;
  secondAction?: Action;
  /** White text and buttons, for a red background. */
  isOnRed?: boolean;
}>;

/**
 * Full-height message, for example the result of a payment or an empty list. The buttons are at the bottom; children
 * appear below the text.
 */
export function Notice({
  kind = 'error',
  iconOverrides,
  image,
  title,
  text,
  action,
  secondAction,
  isOnRed,
  children,
}: NoticeProps) {
  const { icon, color, backgroundColor } = { ...NOTICE_STYLES[kind], ...(isOnRed && ON_RED), ...iconOverrides };
  const white = isOnRed && styles.white;
  return (
    <View style={styles.notice}>
      <ContentWithFooter
        tabIndex={0}
        alwaysBounceVertical={false}
        contentContainerStyle={styles.message}
        footer={
          (action || secondAction) && (
            <View style={styles.actions}>
              {action && <Button {...action} type={isOnRed ? 'white' : 'primary'} />}
              {secondAction && <Button {...secondAction} type={isOnRed ? 'white' : 'default'} mode="outlined" />}
            </View>
          )
        }
      >
        {image ?? (
          <View style={[styles.disc, { backgroundColor }]}>
            <Image source={icon} tintColor={color} style={styles.icon} />
          </View>
        )}
        <ReadAloud isAlert={kind === 'error'} isQuietOnScreens={kind === 'nothing'} style={styles.texts}>
          {title ? (
            <CompactText
              maxFontScale={MAX_TITLE_SCALE}
              accessibilityRole="header"
              testID="Error-errorText"
              style={[styles.title, white]}
            >
              {title}
            </CompactText>
          ) : null}
          {text ? (
            <Text testID="Error-errorText" style={[styles.text, white]}>
              {text}
            </Text>
          ) : null}
        </ReadAloud>
        {children}
      </ContentWithFooter>
    </View>
  );
}

const Button = ({ isBusy, ...buttonProps }: Action & Pick<ComponentProps<typeof ActionButton>, 'type' | 'mode'>) => (
  <ActionButton {...buttonProps} loading={isBusy} marginTop={0} />
);

const styles = StyleSheet.create({
  notice: { flexGrow: 1, flexShrink: 1, padding: Spacing.sheet, paddingBottom: Spacing.foot },
  message: { flexGrow: 1, alignItems: 'center', justifyContent: 'center', gap: Spacing.page },
  disc: { width: 96, height: 96, borderRadius: 48, alignItems: 'center', justifyContent: 'center' },
  icon: { width: 52, height: 52 },
  texts: { gap: 8 },
  title: { ...typography.title, textAlign: 'center' },
  text: { ...typography.body, textAlign: 'center' },
  white: { color: Colors.qlWhite },
  actions: { gap: 12, marginTop: IS_SMALL_DEVICE ? Spacing.tiles : Spacing.page },
});
