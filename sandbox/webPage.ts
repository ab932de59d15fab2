import { readFileSync } from 'node:fs';
import type { SandboxRequest } from './apiHelpers.ts';

/** Returns a page's HTML or a redirect. `headers` only contains those that the app sets for the page. */
export type Page = (request: SandboxRequest) => string | { to: string };

/** A feature's web pages, keyed by "GET /path". Register them in `pages/index.ts`. */
export interface WebPages {
  operator?: Record<string, Page>;
  /** Pages of third parties, such as the card gateway and the banks. They have their own origin, as in production. */
  strangers?: Record<string, Page>;
}

const logo = readFileSync(new URL('../App/Images/quorvelLogoSmall.svg', import.meta.url), 'utf8');

const CSS = `
  * { box-sizing: border-box }
  body { margin: 0; min-height: 100vh; display: flex; flex-direction: column; background: #f4f4f4; color: #333; font: 16px/1.45 Nunito, "Helvetica Neue", Arial, sans-serif }
  header { display: flex; align-items: center; gap: 10px; padding: 14px 20px; background: #fff; border-bottom: 1px solid #e5e5e5; font-weight: 700 }
  header svg { width: 28px; height: 28px }
  main { width: 100%; max-width: 480px; margin: 0 auto; padding: 28px 20px; flex: 1 }
  h1 { margin: 0 0 8px; font-size: 26px; line-height: 1.2 }
  p { margin: 0 0 20px }
  form { padding: 20px; border-radius: 6px; background: #fff; box-shadow: 0 1px 4px rgba(0, 0, 0, .12) }
  label { display: block; margin-bottom: 16px; font-size: 14px; font-weight: 600 }
  input { display: block; width: 100%; height: 46px; margin-top: 6px; padding: 0 12px; border: 1px solid #999; border-radius: 6px; color: inherit; font: inherit; font-size: 16px }
  input:focus { outline: 2px solid #007c92; outline-offset: -1px }
  .code { letter-spacing: 10px; font-size: 22px; text-align: center }
  button { width: 100%; height: 46px; border: 0; border-radius: 6px; background: #e60000; color: #fff; font: inherit; cursor: pointer }
  button:active { background: #bd0000 }
  a { color: #333 }
  .other { display: block; margin-top: 20px; text-align: center }
  .error { margin: 0 0 16px; padding: 10px 12px; border-left: 4px solid #e60000; background: #fef0f0; font-size: 15px }
  dl { margin: 0 0 20px }
  dt { color: #666; font-size: 14px }
  dd { margin: 0 0 12px; font-weight: 600; overflow-wrap: anywhere }
  .wait { width: 40px; height: 40px; margin: 40px auto; border: 4px solid #e5e5e5; border-top-color: #e60000; border-radius: 50%; animation: turn 1s linear infinite }
  @keyframes turn { to { transform: rotate(360deg) } }
`;

export const escapeHtml = (text: string) => text.replace(/[&<>"']/g, (sign) => `&#${sign.charCodeAt(0)};`);

const page = (owner: string, title: string, body: string, css = '') => `<!doctype html>
<html lang="ro">
  <meta charset="utf-8">
  <meta name="viewport" content="width=device-width, initial-scale=1">
  <title>${title}</title>
  <script src="/frame-helper.js"></script>
  <style>${CSS}${css}</style>
  <header>${owner}</header>
  <main><h1>${title}</h1>${body}</main>
</html>`;

export const operatorPage = (title: string, body = '') => page(`${logo} Quorvel`, title, body);

export const waitingPage = (title: string, script = '') =>
  operatorPage(title, `<div class="wait"></div><script>${script}</script>`);

export const strangersPage = (owner: string, title: string, body = '') =>
  page(
    owner,
    title,
    body,
    `button { background: #1d4f91 }
    button:active { background: #163c6e }
    button.other { border: 1px solid #1d4f91; background: #fff; color: #1d4f91 }`,
  );
