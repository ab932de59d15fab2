import { memo, type Ref, useRef } from 'react';
import { Platform, type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';
import { contentTranslation, FoundationTheme } from 'rn-qlx-foundation';
import type { ShimmerRow } from 'rn-qlx-foundation/Components/shimmerConfig';
import { discoveryTexts } from '../../../Localisation/discoveryTexts';
import { Spacing } from '../../../Theme/AppTheme';
import { AppsCard } from './AppsCard';
import { CardFrame } from './CardFrame';
import { Dashboard, type DashboardProps } from './Dashboard';
import { DiscoverySection } from './DiscoverySection';
import { GroupCard } from './GroupCard';
import { dashboardPlaceholderData, discoverCardLoadingConfig as defaultCardLoadingConfig } from './loadingPlaceholders';
import { MainCards, type MainCardsProps } from './MainCards';
import type { ScrollArea } from './scrollArea';
import type { CardInstance, DashboardSection, DiscoveryItem, ImagesByName, RowItem } from './types';

const { cards, unknownCard } = discoveryTexts;

interface Props extends Omit<DashboardProps, 'mainCards' | 'discover'>, Omit<MainCardsProps, 'dashboardItems'> {
  /** Main cards and discovery section. An empty object hides its section. */
  data: [DashboardSection, DashboardSection];
  images: ImagesByName;
  onPressDiscoverListItem?: (item: RowItem) => void;
  discoverCardLoadingConfig?: readonly ShimmerRow[];
  scrollArea?: ScrollArea;
  setDiscoverRef?: Ref<View>;
  isCurrentScreen?: boolean;
  isBackground?: boolean;
  backgroundStyle?: StyleProp<ViewStyle>;
}

/** Renders a dashboard from its description in `data`. */
export const DashboardContainer = memo(function DashboardContainer({
  data,
  componentList,
  images,
  onPressCard,
  onPressDiscoverListItem,
  onRefresh,
  isLoading = false,
  shimmerPlaceholderConfig,
  dashboardLoadingConfig,
  discoverCardLoadingConfig = defaultCardLoadingConfig,
  hasShadow,
  scrollArea,
  setDiscoverRef,
  isCurrentScreen,
  isBackground,
  backgroundStyle,
  ...frameProps
}: Props) {
  const { colors } = FoundationTheme.useTheme();
  const cardsRefs = useRef<(CardInstance | null)[]>([]);
  const checkApps = useRef<() => void>(undefined);
  const refresh = () => {
    checkApps.current?.();
    return onRefresh?.() ?? Promise.resolve();
  };

  const renderDiscoveryItem = (item: DiscoveryItem | null, position: number) => {
    if (!item) return null;
    const { type, name = '', componentId = '', moreText, lessText, subItems } = item;
    const testIdPrefix = `DB${contentTranslation.translate(name).split(' ')[0]}`;
    const listProps = {
      moreText,
      lessText,
      images,
      viewAccessibilityLabel: `${testIdPrefix}View`,
      listTitleAccessibilityLabel: `${testIdPrefix}Title`,
      itemsAccessibilityLabel: `${testIdPrefix}Section`,
    };
    if (type === 'group')
      return (
        <GroupCard
          {...listProps}
          header={name}
          items={subItems}
          itemName={testIdPrefix}
          onPressDiscoverListItem={onPressDiscoverListItem}
        />
      );
    if (type === 'apps')
      return (
        <AppsCard
          {...listProps}
          title={name}
          items={subItems}
          onRefreshConnectedApps={(check) => {
            checkApps.current = check;
          }}
        />
      );
    const Content = Object.hasOwn(componentList, componentId) ? componentList[componentId] : undefined;
    const { type: _, ...fields } = item;
    const screen = item.extraInfo?.navigation?.screenName ?? '';
    return (
      (Content || isLoading) && (
        <CardFrame
          key={item.extraInfo?.image} // remounts for a new image, because a card without one hides itself
          // This card is only an image. Of the others, screen readers read the content.
          screenReaderLabel={componentId === 'DiscoveryCard' ? (cards[screen] ?? unknownCard) : undefined}
          accessibilityLabel="DBeditorialCard"
          type={type === 'discover_fixed_component' ? type : 'discover'}
          componentName={componentId}
          content={Content}
          onPressCard={onPressCard}
          isLoading={isLoading}
          loadingConfig={discoverCardLoadingConfig}
          shimmerPlaceholderConfig={shimmerPlaceholderConfig}
          ref={(card: CardInstance | null) => {
            cardsRefs.current[position] = card;
          }}
          {...fields}
        />
      )
    );
  };

  const renderSection = ({ componentName, title = '', dashboardItems, discoveryItems = [] }: DashboardSection) => {
    if (componentName === 'Dashboard')
      return (
        <MainCards
          {...{ dashboardItems, componentList, dashboardLoadingConfig, onPressCard, hasShadow, isLoading }}
          shimmerPlaceholderConfig={shimmerPlaceholderConfig}
        />
      );
    if (componentName !== 'DashboardDiscovery') return null;
    return (
      <DiscoverySection
        {...{ title, cardsRefs, scrollArea, setDiscoverRef, isCurrentScreen, isBackground }}
        dashboardDiscover={discoveryItems.map(renderDiscoveryItem)}
      />
    );
  };

  const { dashboard, discovery } = dashboardPlaceholderData;
  const [mainCards, discover] = isLoading ? [dashboard, discovery] : data;
  return (
    <View style={styles.container}>
      <View style={[styles.background, { backgroundColor: colors.backgroundColorThree }, backgroundStyle]} />
      <Dashboard
        {...frameProps}
        images={images}
        isLoading={isLoading}
        shimmerPlaceholderConfig={shimmerPlaceholderConfig}
        onRefresh={onRefresh && refresh}
        mainCards={renderSection(mainCards)}
        discover={renderSection(discover)}
      />
    </View>
  );
});

const styles = StyleSheet.create({
  container: { padding: Spacing.screen, paddingVertical: Spacing.page },
  /** Extends below the content, because iOS shows that area on overscroll. Browsers would let users scroll to it. */
  background: {
    ...StyleSheet.absoluteFill,
    bottom: Platform.OS === 'web' ? 0 : -500,
    borderTopLeftRadius: 20,
    borderTopRightRadius: 20,
  },
});
