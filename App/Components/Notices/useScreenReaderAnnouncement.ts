import { useEffect } from 'react';
import { AccessibilityInfo } from 'react-native';

/**
 * Has a screen reader say what has just appeared, such as an error. On phones the role "alert" is silent, and a live
 * region speaks only of changes within what was there before.
 */
export function useScreenReaderAnnouncement(text: string) {
  useEffect(() => {
    // A browser has no such function, and needs none.
    if (text) AccessibilityInfo.announceForAccessibilityWithOptions?.(text, { queue: true });
  }, [text]);
}
