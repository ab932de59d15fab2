/**
 * For the operator's other apps: a function that runs `fn` once, `wait` ms after the last call of a burst; with
 * `immediate` at the first call instead. A component that goes cancels what still waits.
 */
export function debounce<Arguments extends unknown[]>(
  fn: (...args: Arguments) => void,
  wait: number,
  immediate = false,
) {
  let timer: ReturnType<typeof setTimeout> | undefined;
  const cancel = () => {
    clearTimeout(timer);
    timer = undefined;
  };
  const debounced = (...args: Arguments) => {
    if (immediate && timer === undefined) fn(...args);
    cancel();
    timer = setTimeout(() => {
      timer = undefined;
      if (!immediate) fn(...args);
    }, wait);
  };
  return Object.assign(debounced, { cancel });
}
