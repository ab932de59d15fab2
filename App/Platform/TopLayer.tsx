import type { PropsWithChildren } from 'react';
import { Modal } from 'react-native';

export type TopLayerProps = PropsWithChildren<{ isVisible: boolean; label: string }>;

/** Lies over all else, open sheets too, and neither a swipe nor the back key closes it. */
export const TopLayer = ({ isVisible, label, children }: TopLayerProps) => (
  <Modal aria-label={label} visible={isVisible} animationType="fade" onRequestClose={() => undefined}>
    {children}
  </Modal>
);
