import { useNavigation } from '@react-navigation/native';
import type { PropsWithChildren, Ref } from 'react';
import { type ScrollView, StyleSheet, View } from 'react-native';
import { KeyboardAwareContainer } from '../../Components/Forms/KeyboardAwareContainer';
import { PageOnRed } from '../../Components/Frame/PageOnRed';
import { ScreenHeader } from '../../Components/Frame/ScreenHeader';
import { Colors, Spacing } from '../../Theme/AppTheme';

const RED = Colors.qrlTopWaveRed;

type Props = PropsWithChildren<{ title: string; hasCards?: boolean; ref?: Ref<ScrollView> }>;

export const BuyerPage = ({ title, hasCards = false, ref, children }: Props) => (
  <View style={styles.screen}>
    <ScreenHeader
      navigation={useNavigation()}
      title={title}
      titleColor={Colors.qlWhite}
      headerBgColor={RED}
      statusBarStyle="light-content"
      closeButtonColor={Colors.qlWhite}
      isLogoVisible
      isBackVisible={false}
      isCloseVisible
      hasBorder={false}
    />
    <PageOnRed color={hasCards ? undefined : Colors.qlWhite}>
      <KeyboardAwareContainer ref={ref}>
        <View style={styles.content}>{children}</View>
      </KeyboardAwareContainer>
    </PageOnRed>
  </View>
);

const styles = StyleSheet.create({
  screen: { flex: 1 },
  content: { padding: Spacing.screen, paddingVertical: Spacing.page },
});
