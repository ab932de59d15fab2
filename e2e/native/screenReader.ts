import { iterateViews, textOf, type View } from './viewTree.ts';

const describe = ({ viewName, ...view }: View) => {
  if (viewName === 'RNCWebView') return '(web page)';
  return viewName === 'RCTText' ? textOf({ viewName, ...view }) : [];
};

interface ScreenReaderOptions {
  isIOS: boolean;
  getRoots: () => View[];
  isMounted: (tag: number) => boolean;
  onSpeech: (event: string, text: string) => void;
}

/** Simulates how VoiceOver and TalkBack react when the app moves them to a view. */
export function createScreenReader({ isIOS, getRoots, isMounted, onSpeech }: ScreenReaderOptions) {
  let currentTag = -1;

  function* iterateReachable(views: View[]): Generator<View> {
    for (const view of views) {
      const { accessibilityElementsHidden, importantForAccessibility } = view.props;
      if (isIOS ? accessibilityElementsHidden : importantForAccessibility === 'no-hide-descendants') continue;
      yield view;
      yield* iterateReachable(view.children);
    }
  }
  return {
    getReachableText: () => [...iterateReachable(getRoots())].flatMap(describe).join('\n'),
    /** From a view that still exists, TalkBack only moves to `accessible` ones. */
    sendAccessibilityEvent(view: View, event: string) {
      if (!isIOS && !view.props.accessible && isMounted(currentTag)) return;
      currentTag = view.tag;
      const text = view.props.accessibilityLabel ?? [...iterateViews([view])].flatMap(describe).join('\n');
      onSpeech(`screenReader.${event}`, text);
    },
    /** Moves it to a view, as its user does. */
    moveTo({ tag }: View) {
      currentTag = tag;
    },
  };
}
