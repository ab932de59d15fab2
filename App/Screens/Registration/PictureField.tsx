import { StyleSheet, Text, View } from 'react-native';
import { ActionButton } from '../../Components/Controls/ActionButton';
import { IconButton } from '../../Components/Controls/IconButton';
import { useChosenTexts } from '../../Components/Frame/useChosenTexts';
import { SPOKEN } from '../../Localisation/spoken';
import type { PickedFile } from '../../Platform/pickers';
import { Colors, Spacing, typography } from '../../Theme/AppTheme';
import { choosePicture } from './choosePicture';
import { ImageIcon, TrashIcon, UploadIcon } from './icons';

interface Props {
  /** Of the button that asks for it. */
  text: string;
  picture?: PickedFile;
  onChange: (picture?: PickedFile) => void;
}

/** A picture of the phone's gallery: chosen by a button, then named, and taken away again by the bin. */
export function PictureField({ text, picture, onChange }: Props) {
  const texts = useChosenTexts();
  const choose = async () => {
    const chosen = await choosePicture(texts);
    if (chosen) onChange(chosen);
  };
  if (!picture)
    return (
      <ActionButton type="secondary" text={text} icon={({ color }) => <UploadIcon color={color} />} onPress={choose} />
    );
  return (
    <View style={styles.block}>
      <Text style={typography.note}>{texts.prepaid_screen_tab2_file_block_title}</Text>
      <View style={styles.row}>
        <ImageIcon />
        <Text numberOfLines={1} style={styles.name}>
          {picture.name}
        </Text>
        <IconButton label={SPOKEN.remove} onPress={() => onChange()}>
          <TrashIcon />
        </IconButton>
      </View>
    </View>
  );
}

const styles = StyleSheet.create({
  block: {
    marginTop: 20,
    padding: Spacing.box,
    paddingBottom: 8,
    borderRadius: 6,
    backgroundColor: Colors.qlLilyWhite,
  },
  row: { flexDirection: 'row', alignItems: 'center', gap: 12 },
  name: { ...typography.body, flex: 1 },
});
