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

function describe(view: View) {
  if (view.viewName === 'RNCWebView') return '(web page)';
  return view.viewName === 'RCTText' ? textOf(view) : [];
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

const PROPS_FOR_TALKBACK = [
  'accessible',
  'focusable',
  'accessibilityLabel',
  'accessibilityRole',
  'accessibilityState',
  'testID',
];
/** Whether TalkBack knows the view. Android leaves out those that only arrange others. */
const isImportant = (view: View) =>
  isText(view) || isField(view) || isList(view) || PROPS_FOR_TALKBACK.some((name) => view.props[name]);
const getImportantChildren = (view: View): View[] =>
  getVisibleChildren(view)
    .filter(({ props }) => props.importantForAccessibility !== 'no-hide-descendants')
    .flatMap((child) => (isImportant(child) ? child : getImportantChildren(child)));

/** TalkBack stops at what can be focused or scrolled, and at what is directly inside a list. */
function listTalkBackStops(root: View) {
  const isScrollable = (view: View) => isList(view) || !!view.props.accessibilityActions;
  const canFocus = (view: View, parent: View) =>
    !!view.props.accessible ||
    !!view.props.focusable ||
    isField(view) ||
    isList(view) ||
    (isScrollable(parent) && !!read(view));
  function read(view: View): string {
    const { text, placeholder } = view.props;
    const description = getDescription(view.props).join(', ');
    if (isField(view)) return text ? [text, placeholder].filter(Boolean).join(', ') : description || placeholder;
    if (description || isText(view)) return description || textOf(view);
    const children = getImportantChildren(view).filter((child) => !canFocus(child, view));
    return children.map(read).filter(Boolean).join(', ');
  }
  function listStops(view: View, parent: View, isInsideStop: boolean): Stop[] {
    const children = getImportantChildren(view);
    const isFocusable = canFocus(view, parent);
    const text = read(view);
    const isStop = isFocusable ? text || children.length === 0 : text && !isInsideStop;
    return [
      ...(isStop ? [{ view, text }] : []),
      ...children.flatMap((child) => listStops(child, view, isInsideStop || isFocusable)),
    ];
  }
  return getImportantChildren(root).flatMap((child) => listStops(child, root, false));
}

/** Lists where a screen reader stops inside a view, in the order of the code. */
export const listStops = (isIOS: boolean, view: View) => (isIOS ? listVoiceOverStops(view) : listTalkBackStops(view));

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
      const roots = getRoots();
      return [findTopWindow(roots) ?? roots].flat().flatMap((view) => listStops(isIOS, view).map(({ text }) => text));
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
