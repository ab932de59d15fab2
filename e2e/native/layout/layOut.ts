import type { Node } from 'yoga-layout/load';
import type { Screen } from '../screen.ts';
import { isField, isText, type View } from '../viewTree.ts';
import { createTextMeasure, type MeasureText } from './text.ts';
import { createStyleSetter } from './yogaStyle.ts';

export interface Box {
  /** Position in the parent, and size, without transforms. */
  x: number;
  y: number;
  width: number;
  height: number;
  /** Position in the window, with transforms, but without scrolling. */
  left: number;
  top: number;
  /** Product of the scale transforms of this view and those around it. */
  scale: number;
  /** Only of texts. `room` is the height without padding. */
  text?: ReturnType<MeasureText> & { room: number };
}
/** Keyed by the tags of the views. */
export type Boxes = Map<number, Box>;
export type LayOut = (roots: View[]) => Boxes;

/** Views whose children aren't laid out. */
const LEAVES = /Text|^RNSVGSvgView|HeaderConfig|WebView|Lottie/;
/** Android's theme gives this padding to fields without one. */
const FIELD_PADDING = { paddingLeft: 4, paddingRight: 4, paddingTop: 10, paddingBottom: 11 };

/** Returns a function that lays out React Native's views like a phone. */
export async function createLayout(isIOS: boolean, screen: Screen): Promise<LayOut> {
  const yoga = await (await import('yoga-layout/load')).loadYoga();
  const measureText = await createTextMeasure(isIOS, screen);
  const EDGES = [yoga.EDGE_LEFT, yoga.EDGE_TOP, yoga.EDGE_RIGHT, yoga.EDGE_BOTTOM];
  const setStyle = createStyleSetter(yoga);
  const config = yoga.Config.create();
  config.setErrata(yoga.ERRATA_ALL); // as React Native does
  config.setPointScaleFactor(screen.scale);

  function createNode(view: View) {
    const node = yoga.Node.create(config);
    const { viewName, props, children } = view;
    if (isField(view) && !isIOS && !Object.keys(props).some((name) => /^padding/.test(name)))
      setStyle(node, FIELD_PADDING);
    setStyle(node, props);
    if (viewName === 'RCTModalHostView')
      setStyle(node, { width: screen.width, height: screen.height, position: 'absolute' });
    if (isText(view) || isField(view))
      node.setMeasureFunc((maxWidth, widthMode, maxHeight, heightMode) => {
        const toLimit = (max: number, mode: number) => (mode === yoga.MEASURE_MODE_UNDEFINED ? undefined : max);
        const toSize = (size: number, max: number, mode: number) => {
          if (mode === yoga.MEASURE_MODE_EXACTLY) return max;
          return mode === yoga.MEASURE_MODE_AT_MOST ? Math.min(size, max) : size;
        };
        const { width, height } = measureText(view, toLimit(maxWidth, widthMode), toLimit(maxHeight, heightMode));
        return { width: toSize(width, maxWidth, widthMode), height: toSize(height, maxHeight, heightMode) };
      });
    if (!LEAVES.test(viewName))
      for (const [index, child] of children.entries()) node.insertChild(createNode(child), index);
    return node;
  }

  /** Adds the boxes of the views, which are the children of a node. */
  function readBoxes(views: View[], parentNode: Node, parent: Pick<Box, 'left' | 'top' | 'scale'>, boxes: Boxes) {
    for (const [index, view] of views.entries()) {
      const node = parentNode.getChild(index);
      const { left: x, top: y, width, height } = node.getComputedLayout();
      const box: Box = { x, y, width, height, left: 0, top: 0, scale: 1 };
      if (view.viewName !== 'RCTModalHostView') {
        const transforms: Record<string, number | undefined>[] = view.props.transform ?? [];
        const scale = transforms.reduce((product, transform) => product * (transform.scale ?? 1), 1);
        const move = (name: string) => transforms.reduce((sum, transform) => sum + (Number(transform[name]) || 0), 0);
        box.left = parent.left + parent.scale * (x + move('translateX') + (width * (1 - scale)) / 2);
        box.top = parent.top + parent.scale * (y + move('translateY') + (height * (1 - scale)) / 2);
        box.scale = parent.scale * scale;
      }
      if (isText(view)) {
        const [left, top, right, bottom] = EDGES.map((edge) => node.getComputedPadding(edge));
        const room = height - top - bottom;
        box.text = { ...measureText(view, width - left - right, room), room };
      }
      boxes.set(view.tag, box);
      if (!LEAVES.test(view.viewName)) readBoxes(view.children, node, box, boxes);
    }
    return boxes;
  }

  return (roots) => {
    const { width, height } = screen;
    const root = yoga.Node.create(config);
    for (const [index, view] of roots.entries()) root.insertChild(createNode(view), index);
    root.calculateLayout(width, height, yoga.DIRECTION_LTR);
    const boxes = readBoxes(roots, root, { left: 0, top: 0, scale: 1 }, new Map());
    root.freeRecursive();
    return boxes;
  };
}
