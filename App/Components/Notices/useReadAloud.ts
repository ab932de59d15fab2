import { type ComponentRef, use, useEffect, useRef } from 'react';
import type { HostInstance, View } from 'react-native';
import { IsCoveredContext } from 'rn-qlx-foundation/Components/IsCoveredContext';
import { ParentLayerContext } from 'rn-qlx-foundation/Components/windowStack';
import { announce, isTyping, moveScreenReader } from '../../Platform/accessibility';

/**
 * Until then, TalkBack ignores requests about a new window, and VoiceOver is still moving away from what has
 * disappeared.
 */
export const SCREEN_READER_DELAY_MS = 500;

/** Calls `read` soon after a new text has appeared, but not for texts on a covered screen or in a closing sheet. */
function useNewText(getText: () => string, read: (text: string) => void) {
  const isSheetClosing = use(ParentLayerContext)?.isVisible === false;
  const isHidden = use(IsCoveredContext) || isSheetClosing;
  const lastText = useRef('');
  const timer = useRef<ReturnType<typeof setTimeout>>(undefined);
  // Runs after each render, because `getText` may depend on what was rendered.
  useEffect(() => {
    if (isHidden) return clearTimeout(timer.current);
    const text = getText();
    if (text === lastText.current) return;
    lastText.current = text;
    clearTimeout(timer.current);
    if (text) timer.current = setTimeout(read, SCREEN_READER_DELAY_MS, text);
  });
  useEffect(() => () => clearTimeout(timer.current), []);
}

/**
 * Announces a text that has just appeared, such as an error. On phones, the role "alert" is silent, and a live region
 * only announces changes to text that was already there.
 */
export const useScreenReaderAnnouncement = (text: string) => useNewText(() => text, announce);

/** Returns the text of each child on its own line, so that screen readers pause between them. */
const getChildTexts = ({ children }: HostInstance) =>
  Array.from(children, ({ textContent }) => textContent)
    .filter(Boolean)
    .join('\n');

interface ReadingOptions {
  /** Whether the screen reader moves to the element. Never while the user is typing. */
  takesFocus: boolean;
  /** For an element without text. */
  label?: string;
}

/** Returns a ref for an element that screen readers read when it appears, and again when its text changes. */
export function useReadAloud({ takesFocus, label }: ReadingOptions) {
  const ref = useRef<ComponentRef<typeof View>>(null);
  useNewText(
    () => label ?? (ref.current ? getChildTexts(ref.current) : ''),
    (text) => {
      if (takesFocus && ref.current && !isTyping()) moveScreenReader(ref.current);
      else announce(text);
    },
  );
  return ref;
}
