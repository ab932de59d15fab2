import { isList } from '../viewTree.ts';
import type { Place, Point } from './places.ts';

/** How far each list was scrolled. */
type Scrolls = Map<Place, Point>;

/** On Android, other views receive touches even if their `pointerEvents` are "none". */
const SUPPORTS_POINTER_EVENTS = /^RCTView$|Scroll|^RNSVGSvgView/;

const limit = (value: number, max: number) => Math.max(0, Math.min(value, max));
const clips = ({ view }: Place) => isList(view) || /hidden|scroll/.test(view.props.overflow);
const contains = ({ left, top, width, height, scale }: Place, { x, y }: Point) =>
  x >= left && x < left + width * scale && y >= top && y < top + height * scale;
const zIndexOf = ({ view }: Place) => view.props.zIndex ?? 0;

/**
 * Scrolls the lists around a point to bring it close to their middle. Returns where it is then, whether it is inside all
 * of them, and how far they were scrolled.
 */
export function scrollTo({ outerPlaces }: Place, { x, y }: Point) {
  const scrolls: Scrolls = new Map();
  let isInside = true;
  for (const outer of outerPlaces) {
    const { left, top, width, height, range } = outer;
    const scroll = { x: limit(x - left - width / 2, range.x), y: limit(y - top - height / 2, range.y) };
    scrolls.set(outer, scroll);
    x -= scroll.x;
    y -= scroll.y;
    if (clips(outer) && !contains(outer, { x, y })) isInside = false;
  }
  return { point: { x, y }, isInside, scrolls };
}

/** Returns the place that receives a touch, after those around it. */
export function touch(isIOS: boolean, place: Place, { x, y }: Point, scrolls: Scrolls): Place[] {
  const { viewName, props } = place.view;
  const pointerEvents = isIOS || SUPPORTS_POINTER_EVENTS.test(viewName) ? props.pointerEvents : 'auto';
  const isInside = contains(place, { x, y });
  if (pointerEvents === 'none' || (clips(place) && !isInside)) return [];
  if (pointerEvents !== 'box-only') {
    const scroll = scrolls.get(place) ?? { x: 0, y: 0 };
    const fromTopToBottom = place.children.toReversed().toSorted((first, second) => zIndexOf(second) - zIndexOf(first));
    for (const child of fromTopToBottom) {
      const path = touch(isIOS, child, { x: x + scroll.x, y: y + scroll.y }, scrolls);
      if (path.length > 0) return [place, ...path];
    }
  }
  return pointerEvents !== 'box-none' && isInside ? [place] : [];
}
