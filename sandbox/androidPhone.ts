/** Points that the bar with the three buttons takes below, and the keyboard above it. */
const BAR = 48;
const KEYBOARD = 300;

const CSS = `
  /* where the library for safe areas reads them */
  [style*="safe-area-inset-bottom"] { padding-bottom: ${BAR}px !important }
  #system-bar, #system-keyboard { position: fixed; left: 0; right: 0; z-index: 100000; font: 20px sans-serif; text-align: center; color: #333; user-select: none }
  #system-bar { bottom: 0; height: ${BAR}px; line-height: ${BAR}px; word-spacing: 80px; background: #ffffffb0 }
  #system-keyboard { bottom: ${BAR}px; height: ${KEYBOARD}px; background: #d6dae0 }
`;

const isTextField = (element: EventTarget | null): element is HTMLElement =>
  element instanceof HTMLTextAreaElement ||
  (element instanceof HTMLInputElement && !/^(button|checkbox|date|file|radio|range|submit)$/.test(element.type));

function draw(id: string, text: string) {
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

/** As Android's ScrollView does once it has become lower: it brings the field with the focus back into sight. */
const keepingInSight = new ResizeObserver((boxes) => {
  for (const { target } of boxes) {
    const field = document.activeElement;
    if (!target.contains(field) || !field) continue;
    target.scrollTop += Math.max(0, field.getBoundingClientRect().bottom - target.getBoundingClientRect().bottom);
  }
});

function watchScrollAreas(field: HTMLElement) {
  keepingInSight.disconnect();
  for (let area = field.parentElement; area; area = area.parentElement)
    if (/auto|scroll/.test(getComputedStyle(area).overflowY)) keepingInSight.observe(area);
}

/** Gives the page what covers the app on an Android phone: the system's bar and, for each text field, the keyboard. */
export function playAndroidPhone() {
  document.head.append(Object.assign(document.createElement('style'), { textContent: CSS }));
  draw('system-bar', '◁ ○ □');
  let keyboard: HTMLElement | undefined;
  const tell = (name: string, height: number) => {
    const screenY = innerHeight - BAR - height;
    const endCoordinates = { screenX: 0, screenY, width: innerWidth, height };
    window.dispatchEvent(new CustomEvent(name, { detail: { duration: 0, easing: 'keyboard', endCoordinates } }));
  };
  document.addEventListener('focusin', ({ target }) => {
    if (!isTextField(target)) return;
    watchScrollAreas(target);
    if (keyboard) return;
    keyboard = draw('system-keyboard', 'q w e r t y');
    tell('keyboardDidShow', KEYBOARD);
  });
  // A press takes the focus at once in a browser, but on a phone only after it: nothing may move under the finger.
  document.addEventListener('focusout', () =>
    setTimeout(() => {
      if (!keyboard || isTextField(document.activeElement)) return;
      keyboard.remove();
      keyboard = undefined;
      tell('keyboardDidHide', 0);
    }, 100),
  );
}
