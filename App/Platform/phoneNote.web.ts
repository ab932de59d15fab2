const SHOWN_MS = 3000;

// Between the buttons of a header. The font size is in pt, because the simulated text size only applies to those in px.
const CSS = `position:fixed;z-index:100000;top:6px;left:50%;transform:translateX(-50%);box-sizing:border-box;
  width:max-content;max-width:calc(100% - 112px);padding:6px 10px;border-radius:8px;background:#222;color:#fff;
  font:9pt/1.3 sans-serif;text-align:center;overflow-wrap:anywhere;pointer-events:none`;

let note: HTMLElement | undefined;
let timer: ReturnType<typeof setTimeout>;

/**
 * Tells for a moment what would happen on a phone, so that a button without an effect in the browser doesn't seem broken.
 * Hidden from screen readers, because it isn't part of the app.
 */
export function showPhoneNote(effect: string) {
  clearTimeout(timer);
  note?.remove();
  note = Object.assign(document.createElement('div'), { textContent: `On a phone, ${effect}`, ariaHidden: 'true' });
  note.style.cssText = CSS;
  document.body.append(note);
  timer = setTimeout(() => note?.remove(), SHOWN_MS);
}
