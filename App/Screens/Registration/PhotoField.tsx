import { useState } from 'react';
import { recordError } from '../../Analytics/crashReporter';
import { ActionButton } from '../../Components/Controls/ActionButton';
import { ChosenFiles } from '../../Components/Forms/ChosenFiles';
import { FormMessage } from '../../Components/Forms/FormMessage';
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
  const [hasFailed, setFailed] = useState(false);
  const choose = async () => {
    setFailed(false);
    try {
      const newPhoto = await choosePhoto(texts);
      if (newPhoto) onChange(newPhoto);
    } catch (error) {
      recordError(error); // for example, the phone has no space for a copy of the photo
      setFailed(true);
    }
  };
  return photo ? (
    <ChosenFiles
      title={texts.prepaid_screen_tab2_file_block_title}
      names={[photo.name]}
      removeIcon={<TrashIcon />}
      onRemove={() => onChange()}
    />
  ) : (
    <>
      <ActionButton type="secondary" text={text} icon={({ color }) => <UploadIcon color={color} />} onPress={choose} />
      <FormMessage isVisible={hasFailed} message={texts.general_error} />
    </>
  );
}
