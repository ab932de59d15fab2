import type { SandboxPhone } from '../../sandbox/phones.ts';

/** Sends requests to the sandbox, with the phone's cookies. */
export function createNetwork(port: number, cookies: Map<string, string>) {
  const addresses = { 'http://operator.localhost': port + 1, 'http://strangers.localhost': port + 2 };
  const toLocalUrl = (url: string) =>
    Object.entries(addresses).reduce((text, [origin, at]) => text.replace(origin, `http://localhost:${at}`), url);
  let running = 0;
  async function request(method: string, url: string, headers: Record<string, string> = {}, body?: string) {
    running++;
    try {
      const cookie = [...cookies].map(([name, value]) => `${name}=${value}`).join('; ');
      const settings = { method, headers: { ...headers, ...(cookie && { cookie }) }, body };
      const response = await fetch(toLocalUrl(url), { ...settings, redirect: 'manual' });
      for (const set of response.headers.getSetCookie()) {
        const [name, value] = set.split(';')[0].split('=');
        cookies.set(name, value);
      }
      const text = await response.text();
      return { status: response.status, headers: Object.fromEntries(response.headers), text };
    } finally {
      running--;
    }
  }
  const requestSandbox = async (method: string, path: string, changes?: object) => {
    const json = changes && { 'content-type': 'application/json' };
    const { status, text } = await request(method, `http://localhost:${port}${path}`, json, JSON.stringify(changes));
    if (status !== 200) throw new Error(`${method} ${path}: ${text}`);
    return JSON.parse(text);
  };
  return {
    request,
    isBusy: () => running > 0,
    signIn: (person: string): Promise<{ tokenId: string; isSeamless: boolean }> =>
      requestSandbox('POST', `/sandbox/sign-in/${person}`),
    setPhone: (changes: Partial<SandboxPhone>) => requestSandbox('PATCH', '/sandbox/phone', changes),
  };
}

export type Network = ReturnType<typeof createNetwork>;
