import { Platform } from 'react-native';
import { labels } from './labels';

/**
 * Lets VoiceOver say that a control is collapsed. Pass the control's `aria-expanded`, which is enough elsewhere. Can be
 * removed after a fix in React Native (issue 56296).
 */
export const createCollapsedProps = (isExpanded?: boolean) =>
  Platform.OS === 'ios' && isExpanded === false && { 'aria-valuetext': labels.collapsed };
