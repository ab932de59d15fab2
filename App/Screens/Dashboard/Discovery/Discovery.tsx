import { memo, useDeferredValue, useMemo } from 'react';
import type { ContentItem, VisibleContent } from '../../../Customer/dashboardContent';
import type { Target } from '../../../Navigation/contentTarget';
import { Images } from '../../../Theme/Images';
import { DashboardPegaCard } from '../DashboardPegaCard';
import { DashboardZoomCard } from '../DashboardZoomCard';
import { DiscoveryPlaceholder } from '../Placeholders';
import { handleCardPress, handleRowPress } from '../pressHandlers';
import { useTraySize } from '../Tray/trayMeasures';
import { DashboardContainer } from './DashboardContainer';
import { DiscoveryCard } from './DiscoveryCard';
import type { ScrollArea } from './scrollArea';
import type { DashboardSection, DiscoveryItem } from './types';

interface Props {
  content: VisibleContent;
  scrollArea: ScrollArea;
  openTarget: (target: Target | undefined) => void;
}

/** Keyed by the component names in the content. */
const CARDS = { DashboardPegaCard, DashboardZoomCard, DiscoveryCard };

/** Whether the item contains the banners. If it comes first, `BannerSlot` shows it instead. */
const isBanners = (item: VisibleContent['discoveryItems'][number] | undefined) =>
  item?.name === 'banners' || (item && 'itemType' in item && item.itemType === 'banners');

/** Content that the operator recommends to the customer. Deferred, so that the tiles above render first. */
export const Discovery = memo(function Discovery({
  content,
  ...rest
}: Partial<Pick<Props, 'content'>> & Omit<Props, 'content'>) {
  const deferredContent = useDeferredValue(content, null);
  return deferredContent ? <Items content={deferredContent} {...rest} /> : <DiscoveryPlaceholder />;
});

const Items = memo(function Items({ content, scrollArea, openTarget }: Props) {
  const data = useMemo((): [DashboardSection, DashboardSection] => {
    const [first, ...others] = content.discoveryItems;
    const discoveryItems = (isBanners(first) ? others : content.discoveryItems) as DiscoveryItem[];
    return [{}, { componentName: 'DashboardDiscovery', title: content.title, discoveryItems }];
  }, [content]);
  const isNewTopUpOn = content.topup?.isNewTopUpOn ?? false;
  const pressHandlers = useMemo(
    () => ({
      onPressCard: (name: string | undefined, item: object) =>
        handleCardPress(name, item as ContentItem, isNewTopUpOn, openTarget),
      onPressDiscoverListItem: (item: ContentItem) => handleRowPress(item, isNewTopUpOn, openTarget),
    }),
    [isNewTopUpOn, openTarget],
  );
  const { reservedHeight } = useTraySize();
  if (content.discoveryItems.length === 0) return null;
  return (
    <DashboardContainer
      data={data}
      componentList={CARDS}
      images={Images}
      scrollArea={scrollArea}
      backgroundStyle={{ bottom: -reservedHeight }} // continues behind the tray
      {...pressHandlers}
    />
  );
});
