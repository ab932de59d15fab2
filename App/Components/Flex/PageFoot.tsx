import type { PropsWithChildren } from 'react';
import { StyleSheet, View } from 'react-native';
import { useBottomEdgeStyle } from 'rn-qlx-foundation/Components/spaceBelow';
import { Colors, Spacing } from '../../Theme/AppTheme';

/** White end of a page. Extends to the bottom edge. */
export const PageFoot = ({ children }: PropsWithChildren) => (
  <View style={[styles.foot, useBottomEdgeStyle(Spacing.page)]}>{children}</View>
);

const styles = StyleSheet.create({
  foot: { flexGrow: 1, padding: Spacing.screen, paddingTop: Spacing.page, backgroundColor: Colors.qlWhite },
});
