import { FoundationTheme, Icon } from 'rn-qlx-foundation';
import type { ImageSource } from 'rn-qlx-foundation/Components/Icon';
import { Images } from './images';

/** Outline icons, which get the colour of the text next to them. */
const TINTED_ICONS: ImageSource[] = [Images.mobileDark, Images.routerDark, Images.tvDark];

/** Icon of a service. Icons passed by the caller keep their colours. */
export function ServiceIcon({ source }: { source: ImageSource }) {
  const { textColorThree: tintColor } = FoundationTheme.useTheme().colors;
  return <Icon source={source} size={32} style={TINTED_ICONS.includes(source) && { tintColor }} />;
}
