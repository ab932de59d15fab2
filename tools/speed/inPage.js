// Runs in the page that is measured.
const isInFront = (element) => {
  const { left, top, width, height } = element.getBoundingClientRect();
  const front = document.elementFromPoint(left + width / 2, top + height / 2);
  return front && (element.contains(front) || (front !== document.body && front.contains(element)));
};

function elementsWith(matches) {
  const texts = document.createTreeWalker(document, NodeFilter.SHOW_TEXT);
  const found = [];
  while (texts.nextNode()) if (matches(texts.currentNode)) found.push(texts.currentNode.parentElement);
  return found;
}

window.speed = {
  /** Resolves when a new text is visible and tappable, with the time in ms since the page was requested. */
  waitForText: (text, previousElements = new Set()) =>
    new Promise((resolve, reject) => {
      const start = performance.now();
      let found = [];
      let isChanged = true;
      const observer = new MutationObserver(() => {
        isChanged = true;
      });
      observer.observe(document, { subtree: true, childList: true, characterData: true });
      const check = () => {
        if (isChanged) {
          found = elementsWith(
            ({ parentElement }) => parentElement.textContent.includes(text) && !previousElements.has(parentElement),
          );
          isChanged = false;
        }
        if (found.some(isInFront)) resolve(performance.now());
        else if (performance.now() - start > 60_000) reject(new Error(`"${text}" did not appear`));
        else return requestAnimationFrame(check);
        observer.disconnect();
      };
      check();
    }),

  /** Opens a screen, and returns how many ms pass until the text is visible and tappable. */
  async open(name, params, text) {
    const previousElements = new Set(document.querySelectorAll('*'));
    const start = performance.now();
    postMessage({ event: 'open', payload: { name, params } }, location.origin);
    return (await window.speed.waitForText(text, previousElements)) - start;
  },

  /** Returns a list that collects, for each key, how many ms the page took to show it. */
  watchKeys() {
    const keys = [];
    addEventListener(
      'keydown',
      ({ timeStamp }) => requestAnimationFrame(() => setTimeout(() => keys.push(performance.now() - timeStamp))),
      true,
    );
    return keys;
  },

  /** Waits for a text, and returns where to tap it. If there are several, uses the last. */
  async getTapPoint(text) {
    await window.speed.waitForText(text);
    const element = elementsWith(({ data }) => data === text).at(-1);
    element.scrollIntoView({ block: 'nearest' });
    const { left, top, width, height } = element.getBoundingClientRect();
    return [left + width / 2, top + height / 2];
  },
};
