import type { Screen } from '../screen.ts';
import { isField, type View } from '../viewTree.ts';
import { ASCENT, DESCENT, FIRST_ASCENT, findFont, LAST_DESCENT, loadFonts } from './fonts.ts';

/** Part of a text with its own style. Sizes are in points. */
interface Span {
  text: string;
  font: string;
  size: number;
  lineHeight?: number;
  letterSpacing: number;
}
interface Line {
  spans: Span[];
  width: number;
  /** Width of the space after the last word. */
  space: number;
}

/** After a line break, a space or a dash. */
const WORD_ENDS = /(?<=\n)|(?<=[ \u2013\u2014\u200b])(?=[^ \n])|(?<=\p{L}[-/])(?=\p{L})/u;
const ROUNDING = 0.05;

/** Returns the parts of the spans between two positions of their joined text. */
function slice(spans: Span[], start: number, end: number) {
  let offset = 0;
  return spans.flatMap((span) => {
    const text = span.text.slice(Math.max(0, start - offset), Math.max(0, end - offset));
    offset += span.text.length;
    return text ? { ...span, text } : [];
  });
}

/** Returns a function that measures texts and fields like a phone, with the app's fonts. */
export async function createTextMeasure(isIOS: boolean, { scale, fontScale }: Screen) {
  const measureWord = await loadFonts();
  const roundUp = (size: number) => Math.ceil(size * scale - ROUNDING) / scale;

  function getSpans({ viewName, props, children }: View, inherited: View['props'] = {}): Span[] {
    const style = { ...inherited };
    for (const [name, value] of Object.entries(props)) if (value !== null) style[name] = value;
    if (/Text$/.test(viewName) && viewName !== 'RCTRawText') return children.flatMap((child) => getSpans(child, style));
    const factor = style.allowFontScaling === false ? 1 : fontScale;
    const toPoints = (value: number) => (isIOS ? value * factor : Math.ceil(value * factor * scale) / scale);
    return [
      {
        text: String(props.text || props.placeholder || ' '),
        font: findFont(style),
        size: toPoints(style.fontSize ?? 14),
        lineHeight: style.lineHeight && toPoints(style.lineHeight),
        letterSpacing: (style.letterSpacing ?? 0) * factor,
      },
    ];
  }

  const getWidth = (spans: Span[]) =>
    spans.reduce(
      (width, { text, font, size, letterSpacing }) =>
        width + measureWord(text, font) * size + letterSpacing * text.length,
      0,
    );

  /** Puts as many words in each line as fit. */
  function breakLines(spans: Span[], maxWidth: number) {
    const lines: Line[] = [{ spans: [], width: 0, space: 0 }];
    let isWrapped = false;
    let hasBrokenWord = false;
    let start = 0;
    const text = spans.map((span) => span.text).join('');
    for (const word of text.split(WORD_ENDS)) {
      const end = start + word.length;
      const visibleEnd = start + word.trimEnd().length;
      const wordSpans = slice(spans, start, end);
      const width = getWidth(slice(spans, start, visibleEnd));
      const space = getWidth(slice(spans, visibleEnd, end));
      const line = lines[lines.length - 1];
      const widthWithWord = line.width + line.space + width;
      if (line.width === 0 || widthWithWord <= maxWidth + ROUNDING)
        lines[lines.length - 1] = { spans: [...line.spans, ...wordSpans], width: widthWithWord, space };
      else {
        isWrapped = true;
        lines.push({ spans: wordSpans, width, space });
      }
      for (let rest = width - maxWidth; rest > ROUNDING; rest -= Math.max(maxWidth, 1)) {
        hasBrokenWord = true;
        lines.push({ spans: wordSpans, width: rest, space });
      }
      if (word.endsWith('\n')) lines.push({ spans: wordSpans, width: 0, space: 0 });
      start = end;
    }
    return { lines, isWrapped: isWrapped || hasBrokenWord, hasBrokenWord };
  }

  function getLineHeight({ spans }: Line, isFirst: boolean, isLast: boolean) {
    const getExtent = (part: number, partWithPadding: number) =>
      Math.max(
        ...spans.map(({ size, lineHeight }) =>
          lineHeight ? size * part + (lineHeight - size * (ASCENT + DESCENT)) / 2 : size * partWithPadding,
        ),
      );
    return (
      getExtent(ASCENT, isFirst && !isIOS ? FIRST_ASCENT : ASCENT) +
      getExtent(DESCENT, isLast && !isIOS ? LAST_DESCENT : DESCENT)
    );
  }

  function measureSpans(spans: Span[], maxWidth: number, maxLines: number) {
    const { lines, isWrapped, hasBrokenWord } = breakLines(spans, maxWidth);
    const shownLines = lines.slice(0, maxLines);
    const width = Math.max(...shownLines.map((line) => line.width));
    const heights = shownLines.map((line, index) => getLineHeight(line, index === 0, index === shownLines.length - 1));
    return {
      // On Android, a text that wraps is as wide as it may be.
      width: isWrapped && !isIOS ? maxWidth : roundUp(Math.min(width, maxWidth)),
      height: roundUp(heights.reduce((sum, height) => sum + height, 0)),
      isShortened: lines.length > maxLines,
      hasBrokenWord,
    };
  }

  return function measureText(view: View, maxWidth = Number.POSITIVE_INFINITY, maxHeight = Number.POSITIVE_INFINITY) {
    const { numberOfLines, multiline, adjustsFontSizeToFit } = view.props;
    const spans = getSpans(view);
    if (spans.length === 0) return { width: 0, height: 0, isShortened: false, hasBrokenWord: false };
    if (isField(view) && !multiline) return measureSpans(spans, Number.POSITIVE_INFINITY, 1);
    for (let factor = 1; ; factor -= 0.05) {
      const scaledSpans = factor === 1 ? spans : spans.map((span) => ({ ...span, size: span.size * factor }));
      const size = measureSpans(scaledSpans, maxWidth, numberOfLines || Number.POSITIVE_INFINITY);
      const fits = !size.isShortened && !size.hasBrokenWord && size.height <= maxHeight;
      if (fits || !adjustsFontSizeToFit || factor < 0.3) return size;
    }
  };
}
export type MeasureText = Awaited<ReturnType<typeof createTextMeasure>>;
