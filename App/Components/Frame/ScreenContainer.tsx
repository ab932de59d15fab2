import type { PropsWithChildren } from 'react';
import { StyleSheet, View } from 'react-native';
import { useBottomEdgeStyle } from 'rn-qlx-foundation/Components/spaceBelow';
import { Colors } from '../../Theme/AppTheme';
import { LoadingOverlay } from '../Notices/LoadingOverlay';

type Props = PropsWithChildren<{ isLoading?: boolean; background?: string }>;

/** Fills the screen below the header. The loading overlay covers only this area. */
export const ScreenContainer = ({ isLoading = false, background = Colors.qlDarkerGrey, children }: Props) => (
  <View style={[styles.screen, useBottomEdgeStyle(), { backgroundColor: background }]}>
    {isLoading && <LoadingOverlay />}
    {children}
  </View>
);

const styles = StyleSheet.create({ screen: { flexGrow: 1, flexShrink: 1, width: '100%' } });
