import type { PropsWithChildren } from 'react';
import { StyleSheet, View } from 'react-native';
import { Colors } from '../../Theme/AppTheme';
import { LoadingOverlay } from '../Notices/LoadingOverlay';

type Props = PropsWithChildren<{ isLoading?: boolean; background?: string }>;

export const ScreenContainer = ({ isLoading = false, background = Colors.qlDarkerGrey, children }: Props) => (
  <View style={[styles.screen, { backgroundColor: background }]}>
    {isLoading && <LoadingOverlay />}
    {children}
  </View>
);

const styles = StyleSheet.create({ screen: { width: '100%', height: '100%' } });
