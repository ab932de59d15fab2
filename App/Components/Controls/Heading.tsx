import type { PropsWithChildren } from 'react';
import { typography } from '../../Theme/AppTheme';
import { CompactText } from './CompactText';

type Props = PropsWithChildren<{ size?: 'title' | 'heading' | 'subheading'; testID?: string }>;

/** In points. About as large as the text below gets, so that long words still fit on a line. */
const MAX_TITLE_SIZE = 48;

export const Heading = ({ size = 'heading', testID, children }: Props) => (
  <CompactText
    maxFontScale={MAX_TITLE_SIZE / typography[size].fontSize}
    accessibilityRole="header"
    testID={testID}
    style={typography[size]}
  >
    {children}
  </CompactText>
);
