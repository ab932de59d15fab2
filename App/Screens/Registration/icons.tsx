import { Image } from 'expo-image';
import { LineGlyph } from 'rn-qlx-foundation/Components/LineGlyph';
import { Colors } from '../../Theme/AppTheme';
import { Images } from '../../Theme/Images';

interface Props {
  size?: number;
  color?: string;
}

const { globe, idCard, kiruSmiling, trash, upload } = Images.PrepaidRegistration;

const createIcon =
  (source: number, defaultSize: number) =>
  ({ size = defaultSize, color }: Props) => (
    <Image source={source} tintColor={color} style={{ width: size, height: size }} />
  );

export const GlobeIcon = createIcon(globe, 24);
export const IdCardIcon = createIcon(idCard, 32);
export const TrashIcon = createIcon(trash, 32);
export const UploadIcon = createIcon(upload, 24);
export const AssistantFaceIcon = createIcon(kiruSmiling, 110);
export const ExpandChevronIcon = () => <LineGlyph name="arrow-down" color={Colors.qlMineshaft} />;
