import { getDescription } from './nativeProps.ts';
import {
  findTopWindow,
  getVisibleChildren,
  isField,
  isList,
  isText,
  iterateViews,
  textOf,
  type View,
} from './viewTree.ts';

/** A view at which the screen reader stops when its user swipes, and what it says there. */
interface Stop {
  view: View;
  text: string;
}

/** VoiceOver stops at `accessible` views, and reads everything inside them. */
function listVoiceOverStops(view: View): Stop[] {
  const isHidden = ({ props }: View) => props.accessibilityElementsHidden;
  const read = (inner: View): string[] => {
    if (isHidden(inner)) return [];
    const label = inner.props.accessibilityLabel || (isText(inner) && textOf(inner));
    return label ? [label] : getVisibleChildren(inner).flatMap(read);
  };
  if (isHidden(view)) return [];
  if (!view.props.accessible) return getVisibleChildren(view).flatMap(listVoiceOverStops);
  const { text, accessibilityValue } = view.props;
  const texts = [...read(view), accessibilityValue?.text, text].filter(Boolean);
  return texts.length > 0 || !isText(view) ? [{ view, text: texts.join(', ') }] : [];
}

/** Android tells TalkBack about views with content, and about those with one of these properties. */
const PROPS_FOR_TALKBACK = [
  'accessible',
  'focusable',
  'accessibilityLabel',
  'accessibilityRole',
  'accessibilityState',
  'testID',
];
const isKnownToTalkBack = (view: View) =>
  isText(view) || isField(view) || isList(view) || PROPS_FOR_TALKBACK.some((name) => view.props[name]);

/** Returns the children as TalkBack knows them: in place of an unknown view, those inside it. */
const getTalkBackChildren = (view: View): View[] =>
  getVisibleChildren(view)
    .filter(({ props }) => props.importantForAccessibility !== 'no-hide-descendants')
    .flatMap((child) => (isKnownToTalkBack(child) ? child : getTalkBackChildren(child)));

/** TalkBack stops at what can be focused, and at each row of a list that contains text. */
const isTalkBackStop = (view: View, parent: View): boolean =>
  view.props.accessible ||
  view.props.focusable ||
  isField(view) ||
  isList(view) ||
  (isList(parent) && !!getTalkBackText(view));

/** Returns what TalkBack says at a view: its own text, or those inside it that aren't stops themselves. */
function getTalkBackText(view: View): string {
  const { text, placeholder } = view.props;
  const description = getDescription(view.props).join(', ');
  if (isField(view)) return text ? [text, placeholder].filter(Boolean).join(', ') : description || placeholder;
  if (description || isText(view)) return description || textOf(view);
  const children = getTalkBackChildren(view).filter((child) => !isTalkBackStop(child, view));
  return children.map(getTalkBackText).filter(Boolean).join(', ');
}

/** Other texts are stops of their own, unless they were read at a stop around them (`isRead`). */
const listTalkBackStops = (parent: View, isRead = false): Stop[] =>
  getTalkBackChildren(parent).flatMap((view) => {
    const text = getTalkBackText(view);
    const isStop = isTalkBackStop(view, parent);
    const isNameless = isStop && !text && getTalkBackChildren(view).length === 0;
    const isReached = isNameless || (text && (isStop || !isRead));
    return [...(isReached ? [{ view, text }] : []), ...listTalkBackStops(view, isRead || isStop)];
  });

/** Lists where a screen reader stops inside a view, in the order of the code. */
export const listStops = (isIOS: boolean, view: View) => (isIOS ? listVoiceOverStops(view) : listTalkBackStops(view));

/**
 * Returns the states that the screen reader adds to the text of a view. React Native doesn't tell VoiceOver that
 * something is collapsed.
 */
function listStates(isIOS: boolean, { accessibilityState: { selected, expanded } = {} }: View['props'] = {}) {
  if (selected) return ['selectat'];
  if (expanded) return ['extins'];
  return expanded === false && !isIOS ? ['restrâns'] : [];
}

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

/** Simulates what VoiceOver and TalkBack read, and how they react when the app moves them to a view. */
export function createScreenReader({ isIOS, getRoots, isMounted, onSpeech }: ScreenReaderOptions) {
  let currentTag = -1;

  return {
    getReachableTexts() {
      const topWindow = findTopWindow(getRoots());
      const stops = (topWindow ? [topWindow] : getRoots()).flatMap((view) => listStops(isIOS, view));
      return stops.map(({ view, text }) => [text, ...listStates(isIOS, view.props)].join(', '));
    },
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
