/** Returns scheme, host and port of a web address, or undefined for other texts, such as "javascript:…". */
export function getPageOrigin(address: string): string | undefined {
  try {
    const { protocol, origin } = new URL(address);
    return /^https?:$/.test(protocol) ? origin : undefined;
  } catch {
    return undefined;
  }
}
