import { Text, type TextProps } from 'react-native';
import { useLimitedTextSize } from 'rn-qlx-foundation/Components/textSize';

interface Props extends TextProps {
  /** The system can enlarge the text by this factor at most. */
  maxFontScale?: number;
}

/** Avoids a last line with a single word. */
const BALANCED_LINES = { textBreakStrategy: 'balanced', lineBreakStrategyIOS: 'push-out' } as const;

/** Text for titles, prices and narrow places. Follows the system's text size only as long as words still fit on a line. */
export function CompactText({ maxFontScale = 1.5, style, ...rest }: Props) {
  const size = useLimitedTextSize(maxFontScale, style);
  const isHeading = rest.accessibilityRole === 'header';
  return <Text {...(isHeading && BALANCED_LINES)} {...rest} {...size} />;
}
