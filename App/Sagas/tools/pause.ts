/** The timer holds up no test that is over. */
export const pause = (time: number) =>
  new Promise<true>((resolve) => {
    const timer: unknown = setTimeout(resolve, time, true);
    (timer as { unref?: () => void }).unref?.();
  });
