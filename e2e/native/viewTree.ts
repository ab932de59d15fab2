export interface View {
  tag: number;
  viewName: string;
  // biome-ignore lint/suspicious/noExplicitAny: the props depend on the type of view
  props: Record<string, any>;
  /** React's internal handle, needed to send events to the view. */
  handle: unknown;
  children: View[];
}

export function* iterateViews(views: View[]): Generator<View> {
  for (const view of views) {
    yield view;
    yield* iterateViews(view.children);
  }
}

export const textOf = (view: View) =>
  [...iterateViews([view])].flatMap(({ viewName, props }) => (viewName === 'RCTRawText' ? props.text : [])).join('');
