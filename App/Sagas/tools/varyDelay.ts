/** Makes a delay up to half longer or shorter, so that the phones of an area don't all retry at once after an outage. */
export const varyDelay = (ms: number) => ms * (0.5 + Math.random());
