/**
 * Returns a function that calls `fn` once per burst of calls: `wait` ms after the last one, or immediately at the first
 * one with `immediate`. Call `cancel` when the component unmounts.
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
