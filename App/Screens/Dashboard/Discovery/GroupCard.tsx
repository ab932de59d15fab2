import { StyleSheet } from 'react-native';
import { contentTranslation, FoundationTheme } from 'rn-qlx-foundation';
import { Spacing } from '../../../Theme/AppTheme';
import { ShowMoreList } from './ShowMoreList';
import type { ImagesByName, RowItem } from './types';

export interface ListCardProps {
  moreText?: string;
  lessText?: string;
  images: ImagesByName;
  viewAccessibilityLabel?: string;
  listTitleAccessibilityLabel?: string;
  itemsAccessibilityLabel?: string;
}

interface Props extends ListCardProps {
  header: string;
  items?: RowItem[];
  onPressDiscoverListItem?: (item: RowItem) => void;
  /** Prefix of the rows' test IDs. */
  itemName?: string;
}

const getFirstWord = (title: string) => {
  const [word] = contentTranslation.translate(title).split(' ');
  return word.charAt(0).toUpperCase() + word.slice(1).toLowerCase();
};

/** List of links from the operator's content. Renders nothing without items. */
export function GroupCard({ header, items = [], onPressDiscoverListItem, itemName = '', ...listProps }: Props) {
  const { colors } = FoundationTheme.useTheme();
  if (items.length === 0) return null;
  const borderStyle = { borderColor: colors.borderColorFour };
  return (
    <ShowMoreList
      {...listProps}
      title={header}
      style={styles.list}
      headerContainerStyle={[styles.header, borderStyle]}
      items={items.map((item) => ({
        extraInfo: item.extraInfo,
        onPress: () => onPressDiscoverListItem?.(item),
        leftIconSize: 32,
        showRightIcon: true,
        rightIconType: 'image',
        rightIconName: 'ic_chevron_right_red',
        rightIconSize: 24,
        containerStyle: [styles.row, borderStyle],
        itemAccessibilityLabel: itemName + getFirstWord(item.extraInfo.title),
        itemIconAccessibilityLabel: `${itemName}ItemIcon`,
        itemTitleAccessibilityLabel: `${itemName}ItemTxt`,
        itemRightIconAccessibilityLabel: `${itemName}ItemArrow`,
      }))}
    />
  );
}

const styles = StyleSheet.create({
  list: {
    marginTop: Spacing.page,
    backgroundColor: 'transparent',
    borderRadius: 0,
    boxShadow: 'none',
    elevation: 0,
    shadowOpacity: 0,
  },
  header: { paddingBottom: Spacing.tiles, borderBottomWidth: 1 },
  row: { paddingVertical: Spacing.box, borderTopWidth: 0, borderBottomWidth: 1 },
});
