import { useNavigation } from '@react-navigation/native';
import type { PropsWithChildren, ReactNode, Ref } from 'react';
import { type ScrollView, StyleSheet, View } from 'react-native';
import { KeyboardAwareContainer } from '../../Components/Forms/KeyboardAwareContainer';
import { PageOnRed } from '../../Components/Frame/PageOnRed';
import { ScreenHeader, type ScreenHeaderProps } from '../../Components/Frame/ScreenHeader';
import { Colors, Spacing } from '../../Theme/AppTheme';
import { RegistrationLanguageProvider } from './RegistrationLanguageProvider';

const RED = Colors.qrlTopWaveRed;

interface Props {
  header?: Pick<ScreenHeaderProps, 'isLogoVisible' | 'isBackVisible' | 'isCloseVisible' | 'isHidden'>;
  /** Shown on the red background, above the white page. */
  top?: ReactNode;
  isLoading?: boolean;
  /** Whether the children have their own padding and scroll view, as a `Notice` does. */
  hasOwnScroll?: boolean;
  scroll?: Ref<ScrollView>;
  /** Ref for the view inside the scroll view. Positions are measured relative to it. */
  content?: Ref<View>;
}

export function RegistrationPage({
  header,
  top,
  isLoading,
  hasOwnScroll,
  scroll,
  content,
  children,
}: PropsWithChildren<Props>) {
  const navigation = useNavigation();
  return (
    <RegistrationLanguageProvider>
      <View style={styles.screen}>
        <ScreenHeader
          navigation={navigation}
          prepaidTitle
          titleColor={Colors.qlWhite}
          closeButtonColor={Colors.qlWhite}
          isBackVisibleWhite
          hasBorder={false}
          headerBgColor={RED}
          statusBarStyle="light-content"
          {...header}
        />
        {top}
        <PageOnRed isLoading={isLoading}>
          {hasOwnScroll ? (
            children
          ) : (
            <KeyboardAwareContainer ref={scroll}>
              <View ref={content} style={styles.content}>
                {children}
              </View>
            </KeyboardAwareContainer>
          )}
        </PageOnRed>
      </View>
    </RegistrationLanguageProvider>
  );
}

const styles = StyleSheet.create({
  screen: { flex: 1, backgroundColor: RED },
  content: { flexGrow: 1, padding: Spacing.screen, paddingTop: Spacing.page, paddingBottom: Spacing.page },
});
