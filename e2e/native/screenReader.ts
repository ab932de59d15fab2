import { iterateViews, textOf, type View } from './viewTree.ts';

function describe(view: View) {
  if (view.viewName === 'RNCWebView') return '(web page)';
  return view.viewName === 'RCTText' ? textOf(view) : [];
}

interface ScreenReaderOptions {
  isIOS: boolean;
  getRoots: () => View[];
  isMounted: (tag: number) => boolean;
  onSpeech: (event: string, text: string) => void;
}

/** Simulates how VoiceOver and TalkBack react when the app moves them to a view. */
export function createScreenReader({ isIOS, getRoots, isMounted, onSpeech }: ScreenReaderOptions) {
  let currentTag = -1;

  const isHidden = ({ props }: View) =>
    isIOS ? props.accessibilityElementsHidden : props.importantForAccessibility === 'no-hide-descendants';

  return {
    getReachableText: () => [...iterateViews(getRoots(), isHidden)].flatMap(describe).join('\n'),
    /** From a view that still exists, TalkBack only moves to `accessible` ones. */
    sendAccessibilityEvent(view: View, event: string) {
      if (!isIOS && !view.props.accessible && isMounted(currentTag)) return;
      currentTag = view.tag;
      const text = view.props.accessibilityLabel || [...iterateViews([view])].flatMap(describe).join('\n');
      onSpeech(`screenReader.${event}`, text);
    },
    /** Moves it to a view, as its user does. */
    moveTo({ tag }: View) {
      currentTag = tag;
    },
  };
}
