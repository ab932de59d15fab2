export interface View {
  tag: number;
  viewName: string;
  // biome-ignore lint/suspicious/noExplicitAny: the props depend on the type of view
  props: Record<string, any>;
  /** React's internal handle, needed to send events to the view. */
  handle: unknown;
  children: View[];
}

/** Returns the views and everything inside them, except the hidden ones. */
export function* iterateViews(views: View[], isHidden = (_: View) => false): Generator<View> {
  for (const view of views) {
    if (isHidden(view)) continue;
    yield view;
    yield* iterateViews(view.children, isHidden);
  }
}

export const textOf = (view: View) =>
  [...iterateViews([view])].flatMap(({ viewName, props }) => (viewName === 'RCTRawText' ? props.text : [])).join('');
