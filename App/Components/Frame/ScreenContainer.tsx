import type { PropsWithChildren } from 'react';
import { StyleSheet, View } from 'react-native';
import { Colors } from '../../Theme/AppTheme';
import { LoadingOverlay } from '../Notices/LoadingOverlay';

type Props = PropsWithChildren<{ isLoading?: boolean; background?: string }>;

/** Takes what a header beside it leaves of the screen; its veil covers no more than that. */
export const ScreenContainer = ({ isLoading = false, background = Colors.qlDarkerGrey, children }: Props) => (
  <View style={[styles.screen, { backgroundColor: background }]}>
    {isLoading && <LoadingOverlay />}
    {children}
  </View>
);

const styles = StyleSheet.create({ screen: { flexGrow: 1, flexShrink: 1, width: '100%' } });
