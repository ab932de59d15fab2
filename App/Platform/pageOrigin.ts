/** Scheme, host and port of a web page's address; undefined for any other text, such as "javascript:…". */
export function pageOrigin(address: string): string | undefined {
  try {
    const { protocol, origin } = new URL(address);
    return /^https?:$/.test(protocol) ? origin : undefined;
  } catch {
    return undefined;
  }
}
