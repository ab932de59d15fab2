/**
 * For the operator's other apps: a function that runs `fn` once, `wait` ms after the last call of a burst; with
 * `immediate` at the first call instead. A component that goes cancels what still waits.
 */
export function debounce<Arguments extends unknown[]>(
  fn: (...given: Arguments) => void,
  wait: number,
  immediate = false,
) {
  let timer: ReturnType<typeof setTimeout> | undefined;
  const cancel = () => {
    clearTimeout(timer);
    timer = undefined;
  };
  const debounced = (...given: Arguments) => {
    if (immediate && timer === undefined) fn(...given);
    cancel();
    timer = setTimeout(() => {
      timer = undefined;
      if (!immediate) fn(...given);
    }, wait);
  };
  return Object.assign(debounced, { cancel });
}
