import type { Phone } from '../phone.ts';
import { BOTTOM_BAR_HEIGHT, type Screen, STATUS_BAR_HEIGHT } from '../screen.ts';
import { listStops } from '../screenReader.ts';
import { isField, isList, isText, isWindow, iterateViews, textOf, type View } from '../viewTree.ts';
import { getTopmostPlace, type Place, type Point } from './places.ts';
import { scrollTo, touch } from './touches.ts';

/** Part of the home indicator's space that texts and buttons may use. */
const USABLE_BAR_HEIGHT = { android: 0, ios: 17 };
/** Letters don't fill their box, and positions are rounded. */
const TOLERANCE = 2;

const quote = (text: string) => `"${text.trim().replace(/\s+/g, ' ').slice(0, 60)}"`;
const getTexts = (view: View) => [...iterateViews([view])].filter(isText).map(textOf).join(' ');
const describe = (view: View) => quote(view.props.accessibilityLabel || getTexts(view) || view.viewName);
const isButton = ({ view, view: { props } }: Place) =>
  (props.onClick || isField(view)) && props.accessible !== false && props.accessibilityState?.disabled !== true;
/** Some lists are empty only because the test opens their screen directly. */
const isEmptyList = (view: View) => isList(view) && view.children.every(({ children }) => children.length === 0);
const listPlaces = (place: Place): Place[] => [place, ...place.children.flatMap(listPlaces)];

/** On Android, a keyboard only reaches links that are a part of a text, and only if the text can have the focus. */
function findKeyboardFault({ view }: Place) {
  const links = isText(view) ? [...iterateViews([view])].filter(({ props }) => props.onClick) : [];
  return links
    .filter((link) => !view.props.accessible || textOf(link) === textOf(view))
    .map((link) => `Keyboards can’t reach the link ${quote(textOf(link))}`);
}

/** Returns where the letters are. The box of a text may be larger. */
function getLetters({ view, left, top, width, height, scale, text }: Place) {
  const textWidth = Math.min(width, text?.width ?? width);
  const indent = ({ center: 0.5, right: 1 }[String(view.props.textAlign)] ?? 0) * (width - textWidth);
  const margin = 0.15 * height;
  return {
    left: left + indent * scale,
    top: top + margin * scale,
    right: left + (indent + textWidth) * scale,
    bottom: top + (height - margin) * scale,
  };
}

/** Texts in different lists or layers may overlap. */
const getLayer = ({ outerPlaces }: Place) =>
  outerPlaces.find(({ view }) => isList(view) || view.props.position === 'absolute');

function listOverlaps(texts: Place[]) {
  const items = texts.map((place) => ({ view: place.view, layer: getLayer(place), ...getLetters(place) }));
  return items.flatMap((first, index) =>
    items
      .slice(index + 1)
      .filter(
        (second) =>
          first.layer === second.layer &&
          Math.min(first.right, second.right) - Math.max(first.left, second.left) > TOLERANCE &&
          Math.min(first.bottom, second.bottom) - Math.max(first.top, second.top) > TOLERANCE,
      )
      .map((second) => `${describe(first.view)} and ${describe(second.view)} overlap`),
  );
}

/** Describes what customers can't read or reach in the topmost window or screen. */
export function findFaults(phone: Phone, { width, height }: Screen): string[] {
  const root = getTopmostPlace(phone);
  const platform = phone.isIOS ? 'ios' : 'android';
  const barTop = height - BOTTOM_BAR_HEIGHT[platform];
  const bottomEdge = barTop + USABLE_BAR_HEIGHT[platform];
  const isOnScreen = ({ x, y }: Point) => x >= 0 && x <= width && y >= STATUS_BAR_HEIGHT && y <= bottomEdge;

  function findTextFault(place: Place) {
    const { text, view } = place;
    if (!text || !textOf(view).trim()) return [];
    const label = quote(textOf(view));
    if (text.height > text.room + 1)
      return `${label} is cut off: it needs ${text.height.toFixed()} points, and has ${text.room.toFixed()}`;
    if (text.isShortened) return `${label} ends with "…"`;
    if (text.hasBrokenWord) return `${label} contains a word that is wider than its line`;
    const { left, top, right, bottom } = getLetters(place);
    const start = scrollTo(place, { x: left + TOLERANCE, y: top });
    const end = scrollTo(place, { x: right - TOLERANCE, y: bottom });
    const hidden = [start, end].find(({ point, isInside }) => !isInside || !isOnScreen(point));
    return hidden ? `${label} is out of reach at ${hidden.point.x.toFixed()}, ${hidden.point.y.toFixed()}` : [];
  }

  function findTouchFault(button: Place) {
    const { left, top, right, bottom } = getLetters(button);
    const { point, scrolls } = scrollTo(button, { x: (left + right) / 2, y: (top + bottom) / 2 });
    const touched = isOnScreen(point) ? touch(phone.isIOS, root, point, scrolls) : [];
    if (touched.includes(button)) return [];
    const target = touched.at(-1);
    return `${describe(button.view)} can’t be tapped${target ? `, because ${describe(target.view)} is above it` : ''}`;
  }

  /** Pages continue behind the system's bar, otherwise it would look as if something covered their end. */
  const endsAboveBar = (place: Place) =>
    !isWindow(root.view) && place.range.y > 0 && Math.abs(place.top + place.height - barTop) < 1;

  const places = listPlaces(root);
  const namelessStops = listStops(phone.isIOS, root.view).filter(({ view, text }) => !text && !isEmptyList(view));
  return [
    ...namelessStops.map(
      ({ view }) => `Screen readers stop at "${view.props.testID ?? view.viewName}", which has no name`,
    ),
    ...places.flatMap((place) => (place.isStuck ? `The list ${describe(place.view)} doesn’t scroll` : [])),
    ...places.filter(endsAboveBar).map(({ view }) => `The page ${describe(view)} ends above the system bar`),
    ...places.flatMap(findTextFault),
    ...(phone.isIOS ? [] : places.flatMap(findKeyboardFault)),
    ...places.filter(isButton).flatMap(findTouchFault),
    ...listOverlaps(places.filter(({ text }) => text)),
  ];
}
