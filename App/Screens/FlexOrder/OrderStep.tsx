import { useNavigation } from '@react-navigation/native';
import type { PropsWithChildren } from 'react';
import { StyleSheet, View } from 'react-native';
import { KeyboardAwareContainer } from '../../Components/Forms/KeyboardAwareContainer';
import { ScreenContainer } from '../../Components/Frame/ScreenContainer';
import { ScreenHeader } from '../../Components/Frame/ScreenHeader';
import { useStoreState } from '../../Store/hooks';
import { Colors } from '../../Theme/AppTheme';
import { FlexCheckoutStepper } from './FlexCheckoutStepper';
import type { Step } from './steps';

/** What the screens of an order stand in: the plan's name, the steps, and a veil while something is asked or sent. */
export function OrderStep({ steps, children }: PropsWithChildren<{ steps?: readonly Step[] }>) {
  const navigation = useNavigation();
  const title = useStoreState(({ quoFlex }) => quoFlex.selectedFlexOffer?.name);
  const isLoading = useStoreState(({ quoFlex }) => quoFlex.loading);
  return (
    <View style={styles.screen}>
      <ScreenHeader navigation={navigation} title={title} headerBgColor={Colors.qlWhite} hasBorder={false} />
      <ScreenContainer isLoading={isLoading}>
        {steps && <FlexCheckoutStepper screens={steps} />}
        <KeyboardAwareContainer>{children}</KeyboardAwareContainer>
      </ScreenContainer>
    </View>
  );
}

const styles = StyleSheet.create({ screen: { flex: 1 } });
