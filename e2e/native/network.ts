import type { Tokens } from '../../App/Store/auth.ts';
import type { SandboxPhone } from '../../sandbox/phones.ts';

interface RequestOptions {
  signal?: AbortSignal;
  /** Called for each part of the response. */
  onProgress?: () => unknown;
}

/** Sends requests to the sandbox, with the phone's cookies. */
export function createNetwork(port: number, cookies: Map<string, string>) {
  const addresses = { 'http://operator.localhost': port + 1, 'http://strangers.localhost': port + 2 };
  const toLocalUrl = (url: string) =>
    Object.entries(addresses).reduce(
      (text, [origin, localPort]) => text.replace(origin, `http://localhost:${localPort}`),
      url,
    );
  let runningCount = 0;
  async function request(
    method: string,
    url: string,
    headers: Record<string, string> = {},
    body?: string,
    { signal, onProgress }: RequestOptions = {},
  ) {
    runningCount++;
    try {
      const cookie = [...cookies].map(([name, value]) => `${name}=${value}`).join('; ');
      const settings = { method, headers: { ...headers, ...(cookie && { cookie }) }, body, signal };
      const response = await fetch(toLocalUrl(url), { ...settings, redirect: 'manual' });
      for (const cookieHeader of response.headers.getSetCookie()) {
        const [name, value] = cookieHeader.split(';')[0].split('=');
        cookies.set(name, value);
      }
      const chunks: Uint8Array[] = [];
      for await (const chunk of response.body ?? []) {
        onProgress?.();
        chunks.push(chunk);
      }
      const text = Buffer.concat(chunks).toString();
      return { status: response.status, headers: Object.fromEntries(response.headers), text };
    } finally {
      runningCount--;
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
    isBusy: () => runningCount > 0,
    signIn: (person: string): Promise<{ tokenId: string; isSeamless: boolean }> =>
      requestSandbox('POST', `/sandbox/sign-in/${person}`),
    /** Renews the session as the host does. The service then only accepts the new tokens and the previous ones. */
    async renewTokens(tokens: Tokens): Promise<Tokens> {
      const url = 'http://operator.localhost/dxl-aws-sso/refresh/sca';
      const { text } = await request('POST', url, { 'content-type': 'application/json' }, JSON.stringify(tokens));
      return JSON.parse(text);
    },
    /** Links another line to the app's user and selects it, as if they did so on the operator's website. */
    linkLineOnWeb: () => requestSandbox('POST', '/sandbox/new-line'),
    setPhone: (changes: Partial<SandboxPhone>) => requestSandbox('PATCH', '/sandbox/phone', changes),
    /** Set this after some idle seconds in which all open connections have died without notice. New ones work. */
    hasDeadConnections: false,
  };
}

export type Network = ReturnType<typeof createNetwork>;
