// Runs in the measured page.
const isInFront = (element) => {
  const { left, top, width, height } = element.getBoundingClientRect();
  const front = document.elementFromPoint(left + width / 2, top + height / 2);
  return front && (element.contains(front) || (front !== document.body && front.contains(element)));
};

function elementsWith(isWanted) {
  const texts = document.createTreeWalker(document, NodeFilter.SHOW_TEXT);
  const found = [];
  while (texts.nextNode()) if (isWanted(texts.currentNode)) found.push(texts.currentNode.parentElement);
  return found;
}

window.speed = {
  /** Tells when a new text lay where a finger reaches it, in milliseconds since the page was asked for. */
  seen: (text, old = new Set()) =>
    new Promise((resolve, reject) => {
      const start = performance.now();
      let found = [];
      let isChanged = true;
      const observer = new MutationObserver(() => {
        isChanged = true;
      });
      observer.observe(document, { subtree: true, childList: true, characterData: true });
      const look = () => {
        if (isChanged) {
          found = elementsWith(
            ({ parentElement }) => parentElement.textContent.includes(text) && !old.has(parentElement),
          );
          isChanged = false;
        }
        if (found.some(isInFront)) resolve(performance.now());
        else if (performance.now() - start > 60_000) reject(new Error(`"${text}" never showed`));
        else return requestAnimationFrame(look);
        observer.disconnect();
      };
      look();
    }),

  /** Opens a screen of the app, and tells after how many milliseconds it could be used. */
  async open(name, params, text) {
    const old = new Set(document.querySelectorAll('*'));
    const start = performance.now();
    postMessage({ event: 'open', payload: { name, params } }, location.origin);
    return (await window.speed.seen(text, old)) - start;
  },

  /** Notes of each key how long the page took to show it. */
  watchKeys() {
    const keys = [];
    addEventListener(
      'keydown',
      ({ timeStamp }) => requestAnimationFrame(() => setTimeout(() => keys.push(performance.now() - timeStamp))),
      true,
    );
    return keys;
  },

  /** Where a finger reaches a text, the last of several; waits until it is there. */
  async place(text) {
    await window.speed.seen(text);
    const element = elementsWith(({ data }) => data === text).at(-1);
    element.scrollIntoView({ block: 'nearest' });
    const { left, top, width, height } = element.getBoundingClientRect();
    return [left + width / 2, top + height / 2];
  },
};
