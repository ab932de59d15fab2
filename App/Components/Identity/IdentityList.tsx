import { Image } from 'expo-image';
import type { ReactElement } from 'react';
import { StyleSheet, View } from 'react-native';
import { trayTagging } from '../../Analytics/trayTagging';
import type { ContactRole } from '../../Customer/contactRoles';
import { getEntityImage, getEntityTitle } from '../../Customer/identityHierarchyHelper';
import { getSubscriberNumber } from '../../Customer/subscriberService';
import { appStrings } from '../../Localisation/appStrings';
import { identityTexts } from '../../Localisation/identityTexts';
import { Spacing } from '../../Theme/AppTheme';
import { Images } from '../../Theme/Images';
import { ChoiceList, type ChoiceListProps } from '../Forms/ChoiceList';
import { SearchableList } from '../Forms/SearchableList';
import { Notice } from '../Notices/Notice';
import { Shimmer } from '../Notices/Shimmer';
import { AssociateLink } from './AssociateLink';

interface Props {
  explicitItems: ContactRole[];
  /** Shown instead of an empty list. */
  empty?: ReactElement;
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
export function IdentityList({ explicitItems, empty, selectedKey, isQuoFlex, onChoose }: Props) {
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
    empty,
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

export const LoadingRows = () =>
  [0, 1, 2, 3].map((row) => (
    <View key={row} style={styles.row}>
      <Shimmer height={32} style={styles.square} />
      <Shimmer height={20} style={styles.bar} />
    </View>
  ));

const { COMMON, IDENTITY_SELECTOR: texts } = appStrings;

export const LoadError = ({ onRetry }: { onRetry: () => void }) => (
  <Notice title={COMMON.error} text={texts.errorMessage} action={{ text: texts.retry, onPress: onRetry }} />
);

const styles = StyleSheet.create({
  image: { width: 28, height: 28 },
  row: { flexDirection: 'row', alignItems: 'center', gap: 12, height: 56, paddingHorizontal: Spacing.screen },
  square: { width: 32 },
  bar: { width: 160 },
});
