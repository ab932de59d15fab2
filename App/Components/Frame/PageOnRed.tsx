import type { PropsWithChildren } from 'react';
import { StyleSheet, View } from 'react-native';
import { useBottomEdgeStyle } from 'rn-qlx-foundation/Components/spaceBelow';
import { Colors } from '../../Theme/AppTheme';
import { ScreenContainer } from './ScreenContainer';

type Props = PropsWithChildren<{ isLoading?: boolean; color?: string }>;

/** Light page with rounded corners below a red header. Forms are hard to read on red. */
export const PageOnRed = ({ isLoading, color = Colors.qlDarkerGrey, children }: Props) => (
  <ScreenContainer background={Colors.qrlTopWaveRed} isLoading={isLoading}>
    <View style={[styles.page, useBottomEdgeStyle(), { backgroundColor: color }]}>{children}</View>
  </ScreenContainer>
);

const styles = StyleSheet.create({
  page: { flex: 1, overflow: 'hidden', borderTopLeftRadius: 20, borderTopRightRadius: 20 },
});
