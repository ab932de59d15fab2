import { iterateViews, textOf, type View } from './viewTree.ts';

interface WindowsOptions {
  isIOS: boolean;
  report: (problem: string) => void;
  sendEvent: (view: View, event: 'topShow' | 'topDismiss') => void;
  isVisible: (modal: View) => boolean;
}

const describe = (view?: View) => `"${view && textOf(view).slice(0, 80)}"`;

/**
 * Simulates the native windows of Modals. On Android, each has its own. On iOS, each window opens the next one, and
 * closing a window that has opened another closes only the ones above it.
 */
export function createWindows({ isIOS, report, sendEvent, isVisible }: WindowsOptions) {
  /** Modals that React Native has opened, by tag. On iOS, their window may be missing. */
  const openModals = new Map<number, View>();
  /** Tags of the Modals with an open window, the lowest first. */
  const stack: number[] = [];

  /** iOS can't open a window from one that has already opened another. It doesn't try again. */
  function open(modal: View, tagBelow?: number) {
    openModals.set(modal.tag, modal);
    if (isIOS && stack.at(-1) !== tagBelow)
      return report(
        `iOS cannot open ${describe(modal)} while ${describe(openModals.get(stack[stack.length - 1]))} is open`,
      );
    if (isIOS && !modal.props.supportedOrientations?.includes('landscape'))
      report(`iOS turns the app upright when it opens ${describe(modal)}`);
    stack.push(modal.tag);
    sendEvent(modal, 'topShow');
  }

  function close(modal: View, isMounted = true) {
    const index = stack.indexOf(modal.tag);
    const tagAbove = stack[index + 1];
    if (isIOS && index >= 0 && tagAbove !== undefined) {
      report(`iOS cannot close ${describe(modal)} while ${describe(openModals.get(tagAbove))} is open above it`);
      stack.length = index + 1;
    } else if (index >= 0) stack.splice(index, 1);
    openModals.delete(modal.tag);
    if (isIOS && isMounted && index >= 0) sendEvent(modal, 'topDismiss');
  }

  /** React Native changes the outer Modals first. */
  function update(views: View[], tagBelow?: number) {
    for (const view of views) {
      const isModal = view.viewName === 'RCTModalHostView';
      if (isModal) {
        const canOpen = tagBelow === undefined || stack.includes(tagBelow);
        if (openModals.has(view.tag)) openModals.set(view.tag, view);
        if (!isVisible(view)) openModals.has(view.tag) && close(view);
        else if (canOpen && !openModals.has(view.tag)) open(view, tagBelow);
      }
      update(view.children, isModal ? view.tag : tagBelow);
    }
  }

  return {
    /** Opens and closes windows after React has changed its views. Removes those of unmounted Modals first. */
    update(root: View[]) {
      const mountedTags = new Set([...iterateViews(root)].map(({ tag }) => tag));
      for (const modal of [...openModals.values()].reverse()) if (!mountedTags.has(modal.tag)) close(modal, false);
      update(root);
    },
  };
}
