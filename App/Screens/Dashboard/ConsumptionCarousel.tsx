import { useRef } from 'react';
import { dashboardEvents } from '../../Analytics/dashboardEvents';
import { capitalize } from '../../Localisation/dates';
import type { ShortBalance } from '../../Store/dashboard';
import { Images } from '../../Theme/Images';
import { TILE_HEIGHTS } from '../../Theme/sizes';
import { CardComponent } from './CardComponent';
import { getConsumptionTileProps } from './consumption';
import { layoutStyles } from './layout';
import { loadDashboard } from './loadDashboard';
import { TileCarousel } from './TileCarousel';

const ICONS: Record<string, number> = {
  voice: Images.icLandlineOrCallMinutes,
  data: Images.dataSharing,
  chunk: Images.dataSharing,
  vas: Images.smsText,
  sms: Images.smsText,
  cvt: Images.cvt,
};

interface Props {
  balances: ShortBalance[];
  customerType?: string;
  renewalDays: number;
  isGracePeriod: boolean;
  visitor: string;
  onPress: () => void;
}

export function ConsumptionCarousel({ balances, customerType, visitor, ...props }: Props) {
  const reportedPageRef = useRef(0);
  const reportSwipe = (page: number) => {
    if (page === reportedPageRef.current) return;
    reportedPageRef.current = page;
    dashboardEvents.shortBalanceListSwipe(balances[page].amountTypeId ?? '', visitor);
  };

  return (
    <TileCarousel
      items={balances}
      onPageSettled={reportSwipe}
      renderPage={(balance, page) => {
        const { title, ...tile } = getConsumptionTileProps(balance, customerType);
        return (
          <CardComponent
            {...tile}
            cardType="large"
            title={capitalize(title)}
            Icon={ICONS[balance.amountTypeId ?? ''] ?? Images.dataSharing}
            activeIndex={page}
            paginationCount={balances.length}
            renewalDays={props.renewalDays}
            showGracePeriod={props.isGracePeriod}
            showProgressBar
            showSeeMore
            handleNavigation={props.onPress}
            onRetry={loadDashboard}
            containerHeight={TILE_HEIGHTS.consumption}
            itemContainer={layoutStyles.whole}
          />
        );
      }}
    />
  );
}
