export function moveScreenReader(element: unknown) {
  if (!isTyping()) (element as HTMLElement).focus({ preventScroll: true });
}

/** Browsers announce elements with the role "alert" themselves. */
export function announce(_text: string) {}

export const isTyping = () => document.activeElement?.matches('input, textarea') === true;

export const getRecommendedTimeout = async (defaultMs: number) => defaultMs;
