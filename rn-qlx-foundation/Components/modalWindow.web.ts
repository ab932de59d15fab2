/** A Modal renders into its own element at the end of the page, not into its screen. */
export function hideWindow(modal: unknown) {
  const box = [...document.body.children].find((child) => child.contains(modal as Node)) as HTMLElement | undefined;
  if (!box) return;
  box.style.visibility = 'hidden'; // unlike `display: none`, this keeps sizes and scroll positions
  return () => {
    box.style.visibility = '';
  };
}

let count = 0;

export function labelWindowByHeading(modal: unknown) {
  const heading = (modal as HTMLElement | null)?.querySelector('h1, h2, h3, [role="heading"]');
  if (!heading) return;
  heading.id ||= `window-${++count}`;
  (modal as HTMLElement).setAttribute('aria-labelledby', heading.id);
}
