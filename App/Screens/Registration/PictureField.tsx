import { ActionButton } from '../../Components/Controls/ActionButton';
import { ChosenFiles } from '../../Components/Forms/ChosenFiles';
import { useRegistrationLocaleTexts } from '../../Components/Frame/useRegistrationLocaleTexts';
import type { PickedFile } from '../../Platform/pickers';
import { choosePicture } from './choosePicture';
import { TrashIcon, UploadIcon } from './icons';

interface Props {
  /** Label of the button that opens the gallery. */
  text: string;
  picture?: PickedFile;
  onChange: (picture?: PickedFile) => void;
}

export function PictureField({ text, picture, onChange }: Props) {
  const texts = useRegistrationLocaleTexts();
  const choose = async () => {
    const chosen = await choosePicture(texts);
    if (chosen) onChange(chosen);
  };
  return picture ? (
    <ChosenFiles
      title={texts.prepaid_screen_tab2_file_block_title}
      names={[picture.name]}
      removeIcon={<TrashIcon />}
      onRemove={() => onChange()}
    />
  ) : (
    <ActionButton type="secondary" text={text} icon={({ color }) => <UploadIcon color={color} />} onPress={choose} />
  );
}
