import type { PropsWithChildren } from 'react';
import { Modal } from 'react-native';

export type TopLayerProps = PropsWithChildren<{ isVisible: boolean; label: string }>;

/**
 * Covers everything, including open sheets. Neither a swipe nor the back key closes it. Only mounted while visible,
 * because in browsers, a Modal covers only those that were mounted before it, no matter when they open.
 */
export const TopLayer = ({ isVisible, label, children }: TopLayerProps) =>
  isVisible && (
    <Modal aria-label={label} animationType="fade" onRequestClose={() => undefined}>
      {children}
    </Modal>
  );
