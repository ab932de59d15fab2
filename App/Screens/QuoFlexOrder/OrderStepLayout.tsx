import type { PropsWithChildren } from 'react';
import { StyleSheet, View } from 'react-native';
import { useOwnPlan } from '../../Components/Flex/useOwnPlan';
import { KeyboardAwareContainer } from '../../Components/Forms/KeyboardAwareContainer';
import { ScreenContainer } from '../../Components/Frame/ScreenContainer';
import { WhiteHeader } from '../../Components/Frame/WhiteHeader';
import { useAppSelector } from '../../Store/hooks';
import { FlexCheckoutStepper } from './FlexCheckoutStepper';
import type { Step } from './steps';

export function OrderStepLayout({ steps, children }: PropsWithChildren<{ steps?: readonly Step[] }>) {
  useOwnPlan();
  const title = useAppSelector(({ quoFlex }) => quoFlex.selectedFlexOffer?.name);
  const isLoading = useAppSelector(({ quoFlex }) => quoFlex.loading);
  return (
    <View style={styles.screen}>
      <WhiteHeader title={title} />
      <ScreenContainer isLoading={isLoading}>
        {steps && <FlexCheckoutStepper screens={steps} />}
        <KeyboardAwareContainer>{children}</KeyboardAwareContainer>
      </ScreenContainer>
    </View>
  );
}

const styles = StyleSheet.create({ screen: { flex: 1 } });
