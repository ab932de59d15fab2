import { createContext, use } from 'react';
import { ParentLayerContext } from './windowStack';

/** Space between the screen's content and the bottom edge, for the system's navigation bar. In points. */
export const SpaceBelowContext = createContext(0);

/** Returns how far a page can extend below the screen's content. Layers have no such space. */
export function useSpaceBelow() {
  const space = use(SpaceBelowContext);
  return use(ParentLayerContext) ? 0 : space;
}

/**
 * Returns a style that extends a container to the bottom edge. What it contains still ends above the system bar.
 * `paddingBottom` is the container's own.
 */
export function useBottomEdgeStyle(paddingBottom = 0) {
  const space = useSpaceBelow();
  return { marginBottom: -space, paddingBottom: paddingBottom + space };
}
