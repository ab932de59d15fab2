import { FoundationTheme, Icon } from 'rn-qlx-foundation';
import type { Picture } from 'rn-qlx-foundation/Components/Icon';
import { Images } from './images';

/** Drawn in lines, which take the colour of the text beside them. */
const TINTED_ICONS: Picture[] = [Images.mobileDark, Images.routerDark, Images.tvDark];

/** Of a service. A caller's own picture keeps its colours. */
export function ServiceIcon({ source }: { source: Picture }) {
  const { textColorThree: tintColor } = FoundationTheme.useTheme().colors;
  return <Icon source={source} size={32} style={TINTED_ICONS.includes(source) && { tintColor }} />;
}
