import { type ComponentRef, use, useEffect, useRef } from 'react';
import type { View } from 'react-native';
import { IsCoveredContext } from 'rn-qlx-foundation/Components/IsCoveredContext';
import { announce, moveScreenReader } from '../../Platform/accessibility';
import { SCREEN_READER_DELAY_MS } from '../Notices/useReadAloud';

type MessageElement = ComponentRef<typeof View>;

/** Error messages on the current screen. */
const shownMessages = new Set<MessageElement>();
let isMovingToFirst = false;

const getTop = (element: MessageElement) => element.getBoundingClientRect().top;

/** Moves screen readers to the first error of a form that can't be sent. */
export function readFirstError() {
  isMovingToFirst = true;
  setTimeout(() => {
    isMovingToFirst = false;
    const [first] = [...shownMessages].sort((one, other) => getTop(one) - getTop(other));
    if (first) moveScreenReader(first);
  }, SCREEN_READER_DELAY_MS);
}

/**
 * Returns a ref for the element with an error message. Screen readers announce the message when it appears, but not all
 * messages of a form that can't be sent.
 */
export function useErrorMessage(text: string) {
  const ref = useRef<MessageElement>(null);
  const isCovered = use(IsCoveredContext);
  const lastText = useRef('');
  useEffect(() => {
    const element = ref.current;
    if (isCovered) return;
    const isNew = text !== lastText.current;
    lastText.current = text;
    if (!text || !element) return;
    shownMessages.add(element);
    const timer = isNew && !isMovingToFirst ? setTimeout(announce, SCREEN_READER_DELAY_MS, text) : undefined;
    return () => {
      shownMessages.delete(element);
      clearTimeout(timer);
    };
  }, [text, isCovered]);
  return ref;
}
