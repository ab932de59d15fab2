import type { Phone } from '../phone.ts';
import { findTopWindow, getVisibleChildren, isList, iterateViews, type View } from '../viewTree.ts';
import type { Box } from './layOut.ts';

export interface Point {
  x: number;
  y: number;
}
/** A visible view, with its position before anything is scrolled. */
export interface Place extends Box {
  view: View;
  /** The places around it, the innermost first. */
  outerPlaces: Place[];
  /** How far it can be scrolled. */
  range: Point;
  /** Whether a finger can't scroll it. */
  isStuck: boolean;
  children: Place[];
}

const NOWHERE = { x: 0, y: 0 };

/** Whether it is below the open tray, or in another tab. Other views that screen readers skip contain no lists. */
const isCovered = (view: View) =>
  (view.props.accessibilityElementsHidden || view.props.importantForAccessibility === 'no-hide-descendants') &&
  [...iterateViews(view.children)].some(isList);

/** Lists the views of the topmost window or screen as a tree. */
export function getTopmostPlace({ isIOS, getRoots, getBoxes, findResponder }: Phone) {
  const boxes = getBoxes();
  const getBox = ({ tag }: View) => boxes?.get(tag) as Box;

  function getScrollRange(view: View) {
    const content = view.children[view.children.length - 1];
    if (!isList(view) || !content || view.props.scrollEnabled === false) return NOWHERE;
    const [frameBox, contentBox] = [getBox(view), getBox(content)];
    return view.props.flexDirection === 'row' || /Horizontal/.test(view.viewName)
      ? { x: Math.max(0, contentBox.width - frameBox.width), y: 0 }
      : { x: 0, y: Math.max(0, contentBox.height - frameBox.height) };
  }
  /** Whether something else handles the touch when a finger tries to scroll the list. */
  function isStuck({ view, range, outerPlaces }: Place) {
    if (range.x + range.y < 1) return false;
    // If a list is inside another one with the same direction, Android scrolls the outer one.
    if (!isIOS)
      return (
        !view.props.nestedScrollEnabled &&
        outerPlaces.some((outer) => outer.range.x * range.x + outer.range.y * range.y > 0)
      );
    // iOS scrolls nothing inside a native view that handles the touch in React.
    const content = view.children[view.children.length - 1];
    const responder = findResponder(content);
    const isHandledOutside = outerPlaces.some(
      ({ view: { tag, props } }) => tag === responder?.tag && props.display !== 'contents',
    );
    return isHandledOutside || content.props.pointerEvents === 'none';
  }

  function createPlace(view: View, outerPlaces: Place[] = []): Place {
    const place: Place = {
      ...getBox(view),
      view,
      outerPlaces,
      range: getScrollRange(view),
      isStuck: false,
      children: [],
    };
    place.isStuck = isStuck(place);
    place.children = getVisibleChildren(view)
      .filter((child) => !isCovered(child))
      .map((child) => createPlace(child, [place, ...outerPlaces]));
    return place;
  }
  const roots = getRoots();
  return createPlace(findTopWindow(roots) ?? roots[0]);
}
