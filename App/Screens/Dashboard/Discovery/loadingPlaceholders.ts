// Used only by the operator's other apps.
import { setLoadingConfigObject as createShimmerShape } from 'rn-qlx-foundation';
import type { ShimmerRow } from 'rn-qlx-foundation/Components/shimmerConfig';
import { discoveryTexts } from '../../../Localisation/discoveryTexts';
import { DEVICE_HEIGHT, DEVICE_WIDTH } from '../../../Theme/device';
import type { DashboardSection } from './types';

const LINE_HEIGHT = 0.017 * DEVICE_HEIGHT;
const LINE_GAP = 0.01 * DEVICE_HEIGHT;
const afterRow = { marginBottom: 0.015 * DEVICE_HEIGHT };
const afterLines = { marginBottom: 0.015 * DEVICE_HEIGHT - LINE_GAP };

const inset = { paddingHorizontal: 12 };
const insetWithTop = { ...inset, paddingTop: 12 };

const circle = createShimmerShape('circle', 1, 0.08 * DEVICE_WIDTH, { marginRight: 0.03 * DEVICE_WIDTH });
const line = (width: Parameters<typeof createShimmerShape>[2], count = 1) =>
  createShimmerShape('line', count, width, { height: LINE_HEIGHT, ...(count > 1 && { marginBottom: LINE_GAP }) });

export const dashboardLoadingConfig = {
  mainCardsLoadingConfig: [
    {
      left: circle,
      main: line(0.4 * DEVICE_WIDTH),
      right: line(0.2 * DEVICE_WIDTH),
      style: afterRow,
      containerStyle: insetWithTop,
    },
    { main: line('100%', 3), style: afterLines, containerStyle: inset },
    { main: line('40%'), containerStyle: inset },
  ],
  secCardsLoadingConfig: [
    { left: circle, main: line('60%'), style: afterRow, containerStyle: insetWithTop },
    { main: line('100%', 5), containerStyle: inset },
  ],
  adCardsLoadingConfig: [
    { left: circle, main: line('50%'), style: afterRow, containerStyle: insetWithTop },
    { main: line('100%'), containerStyle: inset },
  ],
} satisfies Record<string, ShimmerRow[]>;

export const discoverCardLoadingConfig: ShimmerRow[] = [{}];
export const lastUpdatedLoadingConfig: ShimmerRow[] = [{ main: line('100%') }];

const LOADING_ITEM = { name: 'LoadingComponent', componentId: 'LoadingComponent' };
const createLoadingItem = (type: string, title: string) => ({ ...LOADING_ITEM, type, extraInfo: { title } });

/** Shown until the content of the dashboard is known. */
export const dashboardPlaceholderData: Record<'dashboard' | 'discovery', DashboardSection> = {
  dashboard: {
    title: 'dashboard_title',
    componentName: 'Dashboard',
    dashboardItems: [{ ...LOADING_ITEM, extraInfo: {} }, LOADING_ITEM, LOADING_ITEM, LOADING_ITEM],
  },
  discovery: {
    title: discoveryTexts.title,
    componentName: 'DashboardDiscovery',
    discoveryItems: [
      createLoadingItem('discover_fixed_component', 'dashboard_upgrade_component_title'),
      createLoadingItem('generic', 'dashboard_title'),
      createLoadingItem('generic', 'dashboard_title'),
    ],
  },
};
