const SYSTEM_BAR_HEIGHT = 48;
const KEYBOARD_HEIGHT = 300;

const CSS = `
  /* react-native-safe-area-context measures the insets on this element */
  [style*="safe-area-inset-bottom"] { padding-bottom: ${SYSTEM_BAR_HEIGHT}px !important }
  /* sizes in pt, because the text size only applies to those in px */
  #system-bar, #system-keyboard { position: fixed; left: 0; right: 0; z-index: 100000; font: 15pt sans-serif; text-align: center; color: #333; user-select: none }
  #system-bar { bottom: 0; height: ${SYSTEM_BAR_HEIGHT}px; line-height: ${SYSTEM_BAR_HEIGHT * 0.75}pt; word-spacing: 80px; background: #ffffffb0 }
  #system-keyboard { bottom: ${SYSTEM_BAR_HEIGHT}px; height: ${KEYBOARD_HEIGHT}px; background: #d6dae0 }
`;

const isTextField = (element: EventTarget | null): element is HTMLElement =>
  element instanceof HTMLTextAreaElement ||
  (element instanceof HTMLInputElement && !/^(button|checkbox|date|file|radio|range|submit)$/.test(element.type));

function createOverlay(id: string, text: string) {
  const box = document.createElement('div');
  Object.assign(box, {
    id,
    textContent: text,
    ariaHidden: 'true',
    onmousedown: (event: Event) => event.preventDefault(),
  });
  document.body.append(box);
  return box;
}

/** Scrolls the focused field back into view when the keyboard shrinks its scroll view, as Android does. */
const focusedFieldObserver = new ResizeObserver((boxes) => {
  for (const { target } of boxes) {
    const field = document.activeElement;
    if (!target.contains(field) || !field) continue;
    target.scrollTop += Math.max(0, field.getBoundingClientRect().bottom - target.getBoundingClientRect().bottom);
  }
});

function watchScrollAreas(field: HTMLElement) {
  focusedFieldObserver.disconnect();
  for (let area = field.parentElement; area; area = area.parentElement)
    if (/auto|scroll/.test(getComputedStyle(area).overflowY)) focusedFieldObserver.observe(area);
}

/** Covers the page like an Android phone: with the system's navigation bar and, for text fields, the keyboard. */
export function emulateAndroidPhone() {
  document.head.append(Object.assign(document.createElement('style'), { textContent: CSS }));
  createOverlay('system-bar', '◁ ○ □');
  let keyboard: HTMLElement | undefined;
  const dispatchKeyboardEvent = (name: string, height: number) => {
    const screenY = innerHeight - SYSTEM_BAR_HEIGHT - height;
    const endCoordinates = { screenX: 0, screenY, width: innerWidth, height };
    window.dispatchEvent(new CustomEvent(name, { detail: { duration: 0, easing: 'keyboard', endCoordinates } }));
  };
  document.addEventListener('focusin', ({ target }) => {
    if (!isTextField(target)) return;
    watchScrollAreas(target);
    if (keyboard) return;
    keyboard = createOverlay('system-keyboard', 'q w e r t y');
    dispatchKeyboardEvent('keyboardDidShow', KEYBOARD_HEIGHT);
  });
  // Browsers move the focus when a tap starts, phones when it ends. Hide the keyboard late, so that the layout doesn't
  // shift during the tap.
  document.addEventListener('focusout', () =>
    setTimeout(() => {
      if (!keyboard || isTextField(document.activeElement)) return;
      keyboard.remove();
      keyboard = undefined;
      dispatchKeyboardEvent('keyboardDidHide', 0);
    }, 100),
  );
}
