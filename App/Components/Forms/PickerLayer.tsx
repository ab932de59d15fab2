import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { Layer } from 'rn-qlx-foundation/Components/Layer';
import { useBottomInset } from 'rn-qlx-foundation/Components/useBottomInset';
import { Colors } from '../../Theme/AppTheme';
import { useStatusBarHeight } from '../Frame/useStatusBarHeight';

interface Props {
  isOpen: boolean;
  /** For screen readers. Defaults to the heading. */
  label?: string;
  onClose: () => void;
  onShown?: () => void;
  isFromTop?: boolean;
  header?: ReactNode;
  children: ReactNode;
}

/** Full-screen layer for selecting a value. */
export function PickerLayer({ isOpen, label, onClose, onShown, isFromTop, header, children }: Props) {
  const marginTop = useStatusBarHeight();
  const paddingBottom = useBottomInset();
  return (
    <Layer isVisible={isOpen} label={label} isFromTop={isFromTop} onRequestClose={onClose} onShow={onShown}>
      <View style={[styles.screen, { marginTop, paddingBottom }]}>
        {header && <View style={styles.header}>{header}</View>}
        {children}
      </View>
    </Layer>
  );
}

const styles = StyleSheet.create({
  screen: { flex: 1, backgroundColor: Colors.qlWhite },
  header: {
    flexDirection: 'row',
    alignItems: 'center',
    minHeight: 56,
    borderBottomWidth: 1,
    borderBottomColor: Colors.qlIron,
  },
});
