import { Text, View } from 'react-native';
import { topUpTexts as texts } from '../../Localisation/topUpTexts';
import { typography } from '../../Theme/AppTheme';
import { EditRow } from '../Controls/EditRow';

interface Props {
  title?: string;
  lines: readonly (string | false)[];
  onEdit: () => void;
}

export const PayerSummary = ({ title = texts.personalData, lines, onEdit }: Props) => (
  <View>
    <EditRow title={title} label={texts.editData} onPress={onEdit} />
    {lines.map(
      (line) =>
        line && (
          <Text key={line} style={typography.body}>
            {line}
          </Text>
        ),
    )}
  </View>
);
