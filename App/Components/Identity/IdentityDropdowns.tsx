import { ScrollView, StyleSheet, Text, View } from 'react-native';
import { LineGlyph } from 'rn-qlx-foundation/Components/LineGlyph';
import type { ContactRole } from '../../Customer/contactRoles';
import { getEntityTitle } from '../../Customer/identityHierarchyHelper';
import { appStrings } from '../../Localisation/appStrings';
import { identityTexts } from '../../Localisation/identityTexts';
import { Spacing, typography } from '../../Theme/AppTheme';
import { ActionButton } from '../Controls/ActionButton';
import { CloseButton } from '../Controls/BackAndCloseButtons';
import { Touchable } from '../Controls/Touchable';
import { ChoiceField } from '../Forms/ChoiceField';
import { Notice } from '../Notices/Notice';
import { keyOf } from './IdentityList';

const { IDENTITY_SELECTOR: texts } = appStrings;

function getDropdownTitles({ holding, account, customer }: ContactRole) {
  const { levels } = identityTexts;
  if (holding) return levels;
  if (account) return levels.slice(1);
  return customer ? levels.slice(2) : [];
}

interface Props {
  /** The top entity that the user has selected. */
  explicit: ContactRole;
  /** Entities in each drop-down, with the selected ones marked. Ends with the drop-down for the next selection. */
  levels: ContactRole[][];
  /** Whether a billing account is selected. */
  canContinue: boolean;
  onDropDownSelected: (index: number, entity: ContactRole) => void;
  onSubscriberNavigation: () => void;
  onBack: () => void;
  onClose: () => void;
}

/** Drop-downs that lead from a holding, an account or a customer to one billing account. */
export function IdentityDropdowns({ explicit, levels, canContinue, onDropDownSelected, ...handlers }: Props) {
  return (
    <View style={styles.fill}>
      <View style={styles.bar}>
        <Touchable onPress={handlers.onBack} style={styles.back}>
          <LineGlyph name="arrow-left" size={24} />
          <Text style={typography.body}>{texts.back}</Text>
        </Touchable>
        <CloseButton size={24} onPress={handlers.onClose} style={styles.close} />
      </View>
      <Text accessibilityRole="header" style={styles.title}>
        {getEntityTitle(explicit)}
      </Text>
      {levels[0]?.length === 0 ? (
        <Notice title={identityTexts.invalidTitle} text={identityTexts.invalid} />
      ) : (
        <ScrollView contentContainerStyle={styles.fields}>
          {getDropdownTitles(explicit).map((title, index) => {
            const selectedEntity = levels[index]?.find(({ selected }) => selected);
            return (
              <View key={title} testID="IDS-C2-HierarchySelection">
                <ChoiceField
                  label={title}
                  title={title}
                  value={selectedEntity && getEntityTitle(selectedEntity)}
                  disabled={!levels[index]?.length}
                  items={levels[index] ?? []}
                  keyOf={keyOf}
                  rowOf={(entity) => ({ title: getEntityTitle(entity) })}
                  selectedKey={selectedEntity?.entityId}
                  onChoose={(entity) => onDropDownSelected(index, entity)}
                />
              </View>
            );
          })}
        </ScrollView>
      )}
      <View style={styles.foot}>
        <ActionButton
          type="primary"
          text={texts.next}
          disabled={!canContinue}
          onPress={handlers.onSubscriberNavigation}
        />
      </View>
    </View>
  );
}

const styles = StyleSheet.create({
  fill: { flex: 1 },
  bar: { flexDirection: 'row', justifyContent: 'space-between', padding: Spacing.screen, paddingBottom: 0 },
  back: { flexDirection: 'row', alignItems: 'center', gap: 4, minHeight: 44, marginLeft: -8, paddingRight: 12 },
  close: { marginRight: -10 },
  title: { ...typography.heading, paddingHorizontal: Spacing.screen },
  fields: { paddingHorizontal: Spacing.screen, paddingBottom: Spacing.screen },
  foot: { paddingHorizontal: Spacing.screen, paddingBottom: Spacing.screen },
});
