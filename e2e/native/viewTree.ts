export interface View {
  tag: number;
  viewName: string;
  // biome-ignore lint/suspicious/noExplicitAny: the props depend on the type of view
  props: Record<string, any>;
  /** React's internal handle, needed to send events to the view. */
  handle: unknown;
  children: View[];
}

/** Returns the views and everything inside them. */
export function* iterateViews(views: View[]): Generator<View> {
  for (const view of views) {
    yield view;
    yield* iterateViews(view.children);
  }
}

export const textOf = (view: View) =>
  [...iterateViews([view])].flatMap(({ viewName, props }) => (viewName === 'RCTRawText' ? props.text : [])).join('');

export const isText = ({ viewName }: View) => viewName === 'RCTText';
export const isField = ({ viewName }: View) => /TextInput/.test(viewName);
export const isWindow = ({ viewName }: View) => viewName === 'RCTModalHostView';
const isScreen = ({ viewName }: View) => viewName === 'RNSScreen';
export const isList = ({ viewName }: View) => /ScrollView$/.test(viewName);

/** Returns the views inside a view, without the screens below the topmost one. */
function getUncoveredChildren({ children }: View) {
  const topScreen = children.findLast(isScreen);
  return children.filter((child) => !isScreen(child) || child === topScreen);
}

/** Without windows and invisible views. */
export const getVisibleChildren = (view: View) =>
  isText(view)
    ? []
    : getUncoveredChildren(view).filter(
        (child) => !isWindow(child) && child.props.display !== 'none' && child.props.opacity !== 0,
      );

/** Returns the topmost window that is open. It is hidden while another screen covers its own. */
export function findTopWindow(views: View[]): View | undefined {
  const listWindows = (view: View): View[] => [
    ...(isWindow(view) && view.props.visible !== false ? [view] : []),
    ...getUncoveredChildren(view).flatMap(listWindows),
  ];
  return views.flatMap(listWindows).at(-1);
}
