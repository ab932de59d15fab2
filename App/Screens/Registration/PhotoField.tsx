import { ActionButton } from '../../Components/Controls/ActionButton';
import { ChosenFiles } from '../../Components/Forms/ChosenFiles';
import { useRegistrationLocaleTexts } from '../../Components/Frame/useRegistrationLocaleTexts';
import type { PickedFile } from '../../Platform/pickers';
import { choosePhoto } from './choosePhoto';
import { TrashIcon, UploadIcon } from './icons';

interface Props {
  /** Label of the button that opens the gallery. */
  text: string;
  photo?: PickedFile;
  onChange: (photo?: PickedFile) => void;
}

export function PhotoField({ text, photo, onChange }: Props) {
  const texts = useRegistrationLocaleTexts();
  const choose = async () => {
    const newPhoto = await choosePhoto(texts);
    if (newPhoto) onChange(newPhoto);
  };
  return photo ? (
    <ChosenFiles
      title={texts.prepaid_screen_tab2_file_block_title}
      names={[photo.name]}
      removeIcon={<TrashIcon />}
      onRemove={() => onChange()}
    />
  ) : (
    <ActionButton type="secondary" text={text} icon={({ color }) => <UploadIcon color={color} />} onPress={choose} />
  );
}
