import { type ReactNode, useMemo } from 'react';
import { Pressable, type StyleProp, StyleSheet, Text, type TextStyle, View } from 'react-native';
import { openLink } from '../openLink';
import { TextWithLinks } from '../TextWithLinks';
import { Fonts } from '../Themes/fonts';
import { HtmlImage } from './HtmlImage';
import { type Element, INLINE, type Node, parseHtml } from './parseHtml';
import { repeatMergedCells } from './repeatMergedCells';

interface Props {
  html: string;
  style?: TextStyle;
  /** Defaults to opening the link outside the app. */
  onLinkPress?: (href: string) => void;
}

interface TextOptions {
  style: StyleProp<TextStyle>;
  onLinkPress: (href: string) => void;
}

const isBlock = (node: Node): node is Element =>
  typeof node !== 'string' && (!INLINE.has(node.tag) || node.children.some(isBlock));

const containsLink = (node: Node): boolean =>
  typeof node !== 'string' && (node.href !== undefined || node.children.some(containsLink));

/** Renders HTML from a server, but only the tags that `parseHtml` allows. */
export function HtmlText({ html, style, onLinkPress = openLink }: Props) {
  const nodes = useMemo(() => parseHtml(html), [html]);
  return <View style={styles.blocks}>{renderBlocks(nodes, { style, onLinkPress })}</View>;
}

function renderInline(node: Node, key: number, options: TextOptions): ReactNode {
  if (typeof node === 'string') return node;
  const { tag, href, children } = node;
  return (
    <Text
      key={key}
      style={TAG_STYLES[tag]}
      accessibilityRole={href ? 'link' : undefined}
      onPress={href ? () => options.onLinkPress(href) : undefined}
    >
      {children.map((child, position) => renderInline(child, position, options))}
    </Text>
  );
}

/** Neighbouring inline nodes share one `Text`. Each block starts a new line. */
function renderBlocks(siblings: Node[], options: TextOptions, isNumbered = false): ReactNode[] {
  const blocks: ReactNode[] = [];
  let line: Node[] = [];
  let item = 0;
  const endLine = () => {
    if (line.at(-1) === '\n') line.pop();
    const [part, ...otherParts] = line.filter((node) => typeof node !== 'string' || node.trim());
    const LineText = line.some(containsLink) ? TextWithLinks : Text;
    // On Android, keyboards reach a link within a text, but not one that is the whole text.
    if (typeof part === 'object' && part.href && otherParts.length === 0)
      blocks.push(<Block key={blocks.length} element={part} options={options} bullet="" />);
    else if (part)
      blocks.push(
        <LineText key={blocks.length} style={options.style}>
          {line.map((node, position) => renderInline(node, position, options))}
        </LineText>,
      );
    line = [];
  };
  for (const node of siblings) {
    if (!isBlock(node)) {
      line.push(node);
      continue;
    }
    endLine();
    if (node.tag === 'li') item++;
    blocks.push(<Block key={blocks.length} element={node} options={options} bullet={isNumbered ? `${item}.` : '•'} />);
  }
  endLine();
  return blocks;
}

function Block({ element, options, bullet }: { element: Element; options: TextOptions; bullet: string }) {
  const { tag, href, columns = 1 } = element;
  const { style, onLinkPress } = options;
  const children = tag === 'table' ? repeatMergedCells(element.children) : element.children;
  const content = (ownStyle?: TextStyle) =>
    renderBlocks(children, { style: [style, ownStyle], onLinkPress }, tag === 'ol');
  switch (tag) {
    case 'img':
      return <HtmlImage {...element} />;
    case 'hr':
      return <View style={styles.rule} />;
    case 'li':
      return (
        <View style={styles.item}>
          <Text style={style}>{bullet}</Text>
          <View style={styles.column}>{content()}</View>
        </View>
      );
    case 'tr':
      return <View style={styles.row}>{content()}</View>;
    case 'td':
    case 'th':
      return (
        <View style={[styles.column, { flexGrow: columns, flexBasis: (columns - 1) * COLUMN_GAP }]}>
          {content(TAG_STYLES[tag])}
        </View>
      );
    case 'ul':
    case 'ol':
    case 'table':
      return <View style={styles.rows}>{content()}</View>;
  }
  if (href)
    return (
      <Pressable accessibilityRole="link" style={styles.blocks} onPress={() => onLinkPress(href)}>
        {content(TAG_STYLES.a)}
      </Pressable>
    );
  if (!/^h\d$/.test(tag)) return <View style={styles.blocks}>{content(TAG_STYLES[tag])}</View>;
  const size = StyleSheet.flatten(style)?.fontSize ?? 14;
  const fontSize = Math.round(size * HEADINGS[Number(tag[1]) - 1]);
  return (
    <View accessible={!children.some(containsLink)} accessibilityRole="header" style={styles.heading}>
      {content({ ...TAG_STYLES.b, fontSize, lineHeight: Math.round(fontSize * 1.3) })}
    </View>
  );
}

/** Font sizes of h1 to h6, relative to the text. */
const HEADINGS = [1.5, 1.3, 1.15, 1, 1, 1];

// Not just `fontWeight`, because Android would only thicken the regular font.
const { bold } = Fonts.type;
const TAG_STYLES: Partial<Record<string, TextStyle>> = {
  a: { textDecorationLine: 'underline' },
  b: bold,
  em: { fontStyle: 'italic' },
  i: { fontStyle: 'italic' },
  s: { textDecorationLine: 'line-through' },
  strong: bold,
  th: bold,
  u: { textDecorationLine: 'underline' },
};

const COLUMN_GAP = 12;

const styles = StyleSheet.create({
  blocks: { gap: 10 },
  heading: { marginTop: 4 },
  rows: { gap: 6 },
  row: { flexDirection: 'row', gap: COLUMN_GAP },
  column: { flex: 1, gap: 6 },
  item: { flexDirection: 'row', gap: 8, paddingLeft: 8 },
  rule: { height: 1, backgroundColor: '#cccccc' },
});
