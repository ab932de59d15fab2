import type { Node, Yoga } from 'yoga-layout/load';
import type { View } from '../viewTree.ts';

type Length = number | 'auto' | `${number}%`;
type Setters = Record<string, (node: Node, value: never) => void>;

/** Returns a function that sets a node's style from the props that React Native sends to a native view. */
export function createStyleSetter(yoga: Yoga) {
  const setters: Setters = {
    width: (node, value: Length) => node.setWidth(value),
    height: (node, value: Length) => node.setHeight(value),
    minWidth: (node, value: number) => node.setMinWidth(value),
    minHeight: (node, value: number) => node.setMinHeight(value),
    maxWidth: (node, value: number) => node.setMaxWidth(value),
    maxHeight: (node, value: number) => node.setMaxHeight(value),
    flex: (node, value: number) => node.setFlex(value),
    flexGrow: (node, value: number) => node.setFlexGrow(value),
    flexShrink: (node, value: number) => node.setFlexShrink(value),
    flexBasis: (node, value: Length) => node.setFlexBasis(value),
    aspectRatio: (node, value: number) => node.setAspectRatio(value),
    gap: (node, value: number) => node.setGap(yoga.GUTTER_ALL, value),
    columnGap: (node, value: number) => node.setGap(yoga.GUTTER_COLUMN, value),
    rowGap: (node, value: number) => node.setGap(yoga.GUTTER_ROW, value),
  };
  for (const edge of ['', 'Left', 'Top', 'Right', 'Bottom', 'Start', 'End', 'Horizontal', 'Vertical']) {
    const number = Reflect.get(yoga, `EDGE_${edge.toUpperCase() || 'ALL'}`);
    setters[`margin${edge}`] = (node, value: Length) => node.setMargin(number, value);
    setters[`padding${edge}`] = (node, value: number) => node.setPadding(number, value);
    setters[`border${edge}Width`] = (node, value: number) => node.setBorder(number, value);
  }
  for (const edge of ['left', 'top', 'right', 'bottom', 'start', 'end'])
    setters[edge] = (node, value: number) => node.setPosition(Reflect.get(yoga, `EDGE_${edge.toUpperCase()}`), value);
  /** Returns Yoga's number for a value such as "flex-start". */
  const toNumber = (type: string, value: string) =>
    Reflect.get(yoga, `${type}_${value.replace('nowrap', 'no-wrap').replace('-', '_').toUpperCase()}`);
  Object.assign(setters, {
    flexDirection: (node, value) => node.setFlexDirection(toNumber('FLEX_DIRECTION', value)),
    justifyContent: (node, value) => node.setJustifyContent(toNumber('JUSTIFY', value)),
    alignContent: (node, value) => node.setAlignContent(toNumber('ALIGN', value)),
    alignItems: (node, value) => node.setAlignItems(toNumber('ALIGN', value)),
    alignSelf: (node, value) => node.setAlignSelf(toNumber('ALIGN', value)),
    position: (node, value) => node.setPositionType(toNumber('POSITION_TYPE', value)),
    flexWrap: (node, value) => node.setFlexWrap(toNumber('WRAP', value)),
    overflow: (node, value) => node.setOverflow(toNumber('OVERFLOW', value)),
    display: (node, value) => node.setDisplay(toNumber('DISPLAY', value)),
  } satisfies Setters);

  return (node: Node, props: View['props']) => {
    for (const [name, value] of Object.entries(props))
      if (value !== null && value !== undefined) setters[name]?.(node, value as never);
  };
}
