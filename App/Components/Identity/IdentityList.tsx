import { Image } from 'expo-image';
import { StyleSheet } from 'react-native';
import { trayTagging } from '../../Analytics/trayTagging';
import type { ContactRole } from '../../Customer/contactRoles';
import { getEntityImage, getEntityTitle } from '../../Customer/identityHierarchyHelper';
import { getSubscriberNumber } from '../../Customer/subscriberService';
import { identityTexts } from '../../Localisation/identityTexts';
import { Images } from '../../Theme/Images';
import { ChoiceList, type ChoiceListProps } from '../Forms/ChoiceList';
import { SearchableList } from '../Forms/SearchableList';
import { AssociateLink } from './AssociateLink';

interface Props {
  explicitItems: ContactRole[];
  /** ID of the entity through which the current line was selected. */
  selectedKey?: string;
  /**
   * For selecting the number that moves to the Flex plan: adds a search field, and only prepaid numbers are enabled.
   */
  isQuoFlex: boolean;
  onChoose: (entity: ContactRole) => void;
}

export const keyOf = ({ entityId }: ContactRole) => entityId;

const isPrepaid = ({ subscriber }: ContactRole) => subscriber?.isPrepaid === 'true';
/**
 * Returns the user's own numbers, starting with those that can move to the Flex plan. Without a search text, the other
 * entities follow.
 */
function searchFlexEntities(entities: ContactRole[], text: string) {
  const isOwn = ({ roleName }: ContactRole) => roleName === 'User';
  const ownNumbers = entities.filter((entity) => isOwn(entity) && (getSubscriberNumber(entity) ?? '').includes(text));
  const others = entities.filter((entity) => !isOwn(entity));
  return [
    ...ownNumbers.filter(isPrepaid),
    ...ownNumbers.filter((entity) => !isPrepaid(entity)),
    ...(text ? [] : others),
  ];
}

/** Entities on which the user has a role. */
export function IdentityList({ explicitItems, selectedKey, isQuoFlex, onChoose }: Props) {
  const listProps: Omit<ChoiceListProps<ContactRole>, 'items' | 'header'> = {
    testID: 'IDS-C1-EntitySelection',
    keyOf,
    rowOf: (entity) => {
      const isIneligible = isQuoFlex && !isPrepaid(entity);
      return {
        title: getEntityTitle(entity),
        image: <Image source={Images[getEntityImage(entity, entity.entityId === selectedKey)]} style={styles.image} />,
        isDisabled: isIneligible,
        aside: isIneligible ? identityTexts.notEligible : undefined,
        testID: 'lbl-entityName',
      };
    },
    selectedKey,
    mark: 'arrow',
    onChoose: (entity) => {
      trayTagging.onIdentityLinkClick();
      onChoose(entity);
    },
  };
  return isQuoFlex ? (
    <SearchableList
      {...listProps}
      search={(text) => searchFlexEntities(explicitItems, text)}
      placeholder={identityTexts.searchNumber}
      keyboardType="decimal-pad"
    />
  ) : (
    <ChoiceList {...listProps} items={explicitItems} footer={<AssociateLink />} />
  );
}

const styles = StyleSheet.create({ image: { width: 28, height: 28 } });
