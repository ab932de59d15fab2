import type { PropsWithChildren } from 'react';
import { Modal } from 'react-native';

export type TopLayerProps = PropsWithChildren<{ isVisible: boolean }>;

/** Lies over all else, open sheets too, and neither a swipe nor the back key closes it. */
export const TopLayer = ({ isVisible, children }: TopLayerProps) => (
  <Modal visible={isVisible} animationType="fade" onRequestClose={() => undefined}>
    {children}
  </Modal>
);
