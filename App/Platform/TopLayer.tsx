import type { PropsWithChildren } from 'react';
import { Modal } from 'react-native';

export type TopLayerProps = PropsWithChildren<{ isVisible: boolean; label: string }>;

/**
 * Lies over all else, open sheets too, and neither a swipe nor the back key closes it. Mounted only while it is shown:
 * in a browser a Modal lies over those that were mounted before it, whenever they opened.
 */
export const TopLayer = ({ isVisible, label, children }: TopLayerProps) =>
  isVisible && (
    <Modal aria-label={label} animationType="fade" onRequestClose={() => undefined}>
      {children}
    </Modal>
  );
