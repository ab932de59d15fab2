import { useFontSizeFactor } from 'rn-qlx-foundation/Components/textSize';
import { QlText, type QlTextProps } from '../QlText';

/** Doesn't grow with the system's font size, because there is no room between the bars. */
export function ChartText({ fontSize, style, ...rest }: Omit<QlTextProps, 'size'> & { fontSize: number }) {
  return <QlText {...rest} style={[style, { fontSize: fontSize * useFontSizeFactor(1) }]} />;
}
