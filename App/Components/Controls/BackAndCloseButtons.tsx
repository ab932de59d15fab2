import type { ComponentProps } from 'react';
import { IsCoveredContext } from 'rn-qlx-foundation/Components/IsCoveredContext';
import { LineGlyph } from 'rn-qlx-foundation/Components/LineGlyph';
import { useAccessibilityLabels } from '../../Localisation/accessibilityLabels';
import { IconButton } from './IconButton';

type Props = Omit<ComponentProps<typeof LineGlyph>, 'name'> &
  Pick<ComponentProps<typeof IconButton>, 'onPress' | 'style' | 'testID'>;

export const CloseButton = ({ onPress, style, testID, ...glyphProps }: Props) => (
  <IconButton label={useAccessibilityLabels().close} onPress={onPress} style={style} testID={testID}>
    <LineGlyph name="close" {...glyphProps} />
  </IconButton>
);

/** Reacts as soon as its screen is uncovered, so that users can go back several screens with quick taps. */
export const BackButton = ({ onPress, style, testID, ...glyphProps }: Props) => (
  <IsCoveredContext value={false}>
    <IconButton label={useAccessibilityLabels().back} onPress={onPress} style={style} testID={testID}>
      <LineGlyph name="arrow-left" {...glyphProps} />
    </IconButton>
  </IsCoveredContext>
);
