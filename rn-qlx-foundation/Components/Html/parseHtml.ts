import { Parser } from 'htmlparser2';
import { completeAddress } from '../completeAddress';

export interface Element {
  tag: string;
  href?: string;
  src?: string;
  alt?: string;
  /** From the HTML attribute, in points. The same applies to `height`. */
  width?: number;
  height?: number;
  /** Number of columns and rows that a merged table cell spans. */
  columns?: number;
  rows?: number;
  children: Node[];
}
export type Node = string | Element;

export const INLINE = new Set('a b em i s small span strong sub sup u'.split(' '));
const BLOCKS = new Set('blockquote div h1 h2 h3 h4 h5 h6 hr li ol p table td th tr ul'.split(' '));
/** Blocks without a style of their own, rendered like a `div`. */
const PLAIN_BLOCKS = new Set(
  'address article aside caption center dd details dl dt figcaption figure footer form header main nav pre section summary'.split(
    ' ',
  ),
);
const DROPPED = new Set(
  'script style iframe frame frameset embed object svg head title textarea template noscript select'.split(' '),
);
const LINK = /^(https?:|mailto:|tel:)/i;
const IMAGE_URL = /^https:/i;

function sanitizeUrl(address = '', pattern: RegExp) {
  const completeUrl = completeAddress(address);
  return pattern.test(completeUrl) ? completeUrl : undefined;
}

const parseSize = (text = '') => (/^\d+(px)?$/.test(text) && Number.parseInt(text, 10)) || undefined;

/** Parses the supported tags. Unknown tags are replaced by their content, `DROPPED` ones are removed with it. */
export function parseHtml(html: string): Node[] {
  const root: Node[] = [];
  const openElements = [{ tag: '', children: root }];
  let ignoredDepth = 0;
  let isAfterGap = true; // browsers don't show a space here
  const isBreak = (tag: string) => BLOCKS.has(tag) || tag === 'br' || tag === 'img';
  const parser = new Parser({
    onopentag(name, { href, src, alt, width, height, colspan, rowspan }) {
      if (DROPPED.has(name)) ignoredDepth++;
      if (ignoredDepth) return;
      const { children: siblings } = openElements[openElements.length - 1];
      const tag = PLAIN_BLOCKS.has(name) ? 'div' : name;
      const isKnown = INLINE.has(tag) || BLOCKS.has(tag);
      const children: Node[] = isKnown ? [] : siblings;
      if (tag === 'br') siblings.push('\n');
      else if (tag === 'img') {
        const image = sanitizeUrl(src, IMAGE_URL);
        if (image)
          siblings.push({
            tag,
            src: image,
            alt,
            width: parseSize(width),
            height: parseSize(height),
            children: [],
          });
      } else if (isKnown)
        siblings.push({
          tag,
          href: tag === 'a' ? sanitizeUrl(href, LINK) : undefined,
          columns: parseSize(colspan),
          rows: parseSize(rowspan),
          children,
        });
      isAfterGap ||= isBreak(tag);
      openElements.push({ tag, children });
    },
    ontext(text) {
      if (ignoredDepth) return;
      const collapsedText = text.replace(/[ \t\r\n]+/g, ' ');
      const visibleText = isAfterGap ? collapsedText.replace(/^ /, '') : collapsedText;
      if (!visibleText) return;
      openElements[openElements.length - 1].children.push(visibleText);
      isAfterGap = visibleText.endsWith(' ');
    },
    onclosetag(name) {
      if (DROPPED.has(name)) ignoredDepth--;
      if (ignoredDepth || DROPPED.has(name)) return;
      const closedElement = openElements.pop();
      isAfterGap ||= isBreak(closedElement?.tag ?? '');
    },
  });
  parser.end(html);
  return root;
}
