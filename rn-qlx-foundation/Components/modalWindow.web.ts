/** A Modal stands in a box of its own at the end of the page, outside its screen. */
export function hideWindow(modal: unknown) {
  const box = [...document.body.children].find((child) => child.contains(modal as Node)) as HTMLElement | undefined;
  if (!box) return;
  box.style.visibility = 'hidden'; // unlike `display`, it keeps sizes and scrolled places
  return () => {
    box.style.visibility = '';
  };
}

let count = 0;

/** Calls it by its heading. */
export function labelWindowByHeading(modal: unknown) {
  const heading = (modal as HTMLElement | null)?.querySelector('h1, h2, h3, [role="heading"]');
  if (!heading) return;
  heading.id ||= `window-${++count}`;
  (modal as HTMLElement).setAttribute('aria-labelledby', heading.id);
}
