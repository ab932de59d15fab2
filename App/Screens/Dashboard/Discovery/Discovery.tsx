import { memo, useDeferredValue, useEffect, useMemo } from 'react';
import type { ContentItem, VisibleContent } from '../../../Customer/dashboardContent';
import type { Target } from '../../../Navigation/contentTarget';
import { Images } from '../../../Theme/Images';
import { DashboardPegaCard } from '../DashboardPegaCard';
import { DashboardZoomCard } from '../DashboardZoomCard';
import { DiscoveryPlaceholder } from '../Placeholders';
import { handleCardPress, handleRowPress } from '../pressHandlers';
import { useTraySize } from '../Tray/trayMeasures';
import { useOffscreenContent } from '../useOffscreenContent';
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

/** Content that the operator recommends to the customer. Updates are deferred, so that the tiles above render first. */
export const Discovery = memo(function Discovery({
  content,
  ...rest
}: Partial<Pick<Props, 'content'>> & Omit<Props, 'content'>) {
  const deferredContent = useDeferredValue(content);
  return deferredContent ? <Items content={deferredContent} {...rest} /> : <DiscoveryPlaceholder />;
});

/** Returns the items up to the first square card. It is as high as the window is wide, so it ends below the window. */
const getTopItems = (items: DiscoveryItem[]) =>
  items.slice(0, items.findIndex((item) => item?.type === 'discover_fixed_component') + 1 || items.length);

const Items = memo(function Items({ content, scrollArea, openTarget }: Props) {
  const [shouldRenderAll, renderAll] = useOffscreenContent();
  useEffect(() => scrollArea.subscribe(renderAll), [scrollArea, renderAll]);
  const data = useMemo((): [DashboardSection, DashboardSection] => {
    const [first, ...others] = content.discoveryItems;
    const items = (isBanners(first) ? others : content.discoveryItems) as DiscoveryItem[];
    const discoveryItems = shouldRenderAll ? items : getTopItems(items);
    return [{}, { componentName: 'DashboardDiscovery', title: content.title, discoveryItems }];
  }, [content, shouldRenderAll]);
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
