/** Scheme, host and port of an address; undefined for a text that is none. */
export function pageOrigin(address: string): string | undefined {
  try {
    return new URL(address).origin;
  } catch {
    return undefined;
  }
}
