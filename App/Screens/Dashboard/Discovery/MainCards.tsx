// Used only by the operator's other apps.
import { Card } from 'rn-qlx-foundation';
import type { ShimmerRow, ShimmerSettings } from 'rn-qlx-foundation/Components/shimmerConfig';
import { ErrorCard } from './ErrorCard';
import { dashboardLoadingConfig as defaultLoadingConfig } from './loadingPlaceholders';
import { MainCardsGrid } from './MainCardsGrid';
import type { CardComponents, MainCardItem } from './types';

export interface MainCardsProps {
  dashboardItems?: MainCardItem[];
  componentList: CardComponents;
  dashboardLoadingConfig?: Partial<Record<keyof typeof defaultLoadingConfig, readonly ShimmerRow[]>>;
  shimmerPlaceholderConfig?: ShimmerSettings;
  isLoading?: boolean;
  hasShadow?: boolean;
  onPressCard?: (componentName: string | undefined, data: object) => void;
}

/** In display order: the type of each card, and the key of its placeholder. */
const CARD_SLOTS = [
  { type: 'main', loading: 'mainCardsLoadingConfig' },
  { type: 'sec', loading: 'secCardsLoadingConfig' },
  { type: 'addMore', loading: 'adCardsLoadingConfig' },
  { type: 'addMore', loading: 'adCardsLoadingConfig' },
] as const;

const TEST_IDS: Partial<Record<string, string>> = {
  MainCardComponent: 'DBmainCard',
  SecondaryCardComponent: 'DBsecCard1',
  ThirdCardComponent: 'DBsecCard2',
  FourthCardComponent: 'DBsecCard3',
};
const HIGH_CARDS = ['MainCardComponent', 'SecondaryCardComponent'];

/** The four cards at the top of the dashboard. A missing item leaves an empty card. */
export function MainCards({
  dashboardItems = [],
  componentList,
  dashboardLoadingConfig,
  hasShadow,
  ...cardProps
}: MainCardsProps) {
  const cards = CARD_SLOTS.map(({ type, loading }, position) => {
    const item = dashboardItems[position] ?? {};
    const { extraInfo = {}, error, ...fields } = item;
    const { name = '' } = item;
    const Content = Object.hasOwn(componentList, name) ? componentList[name] : undefined;
    return (
      <Card
        {...fields}
        {...cardProps}
        // biome-ignore lint/suspicious/noArrayIndexKey: cards are identified by their position
        key={position}
        extraInfo={extraInfo}
        type={type}
        accessibilityLabel={TEST_IDS[name]}
        componentName={name}
        showAction={false}
        hasShadow={hasShadow}
        loadingConfig={dashboardLoadingConfig?.[loading] ?? defaultLoadingConfig[loading]}
      >
        {error ? (
          <ErrorCard {...error} isVerticalLayout={HIGH_CARDS.includes(name)} />
        ) : (
          Content && <Content {...item} />
        )}
      </Card>
    );
  });
  return <MainCardsGrid dashboardMainCards={cards} hasShadow={hasShadow} />;
}
