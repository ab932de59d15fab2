/**
 * Returns how long ago a time in ms was. If the phone's clock was set back since then, the result is still positive, so that
 * nothing old counts as recent for hours.
 */
export const getAge = (time: number) => Math.abs(Date.now() - time);
