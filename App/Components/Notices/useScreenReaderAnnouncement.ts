import { useEffect } from 'react';
import { AccessibilityInfo } from 'react-native';

/**
 * Announces a text that has just appeared, such as an error. On phones, the role "alert" is silent, and a live region
 * only announces changes to text that was already there.
 */
export function useScreenReaderAnnouncement(text: string) {
  useEffect(() => {
    // Not implemented in browsers, where the role "alert" works.
    if (text) AccessibilityInfo.announceForAccessibilityWithOptions?.(text, { queue: true });
  }, [text]);
}
