import { useRef } from 'react';
import { FlatList, useWindowDimensions, View } from 'react-native';
import { dashboardEvents } from '../../Analytics/dashboardEvents';
import { CardComponent } from '../../Components/CardComponent';
import { useScrollSettled } from '../../Components/useScrollSettled';
import { Helpers } from '../../Localisation/dates';
import type { ShortBalance } from '../../Services/dashboard';
import { Images } from '../../Theme/Images';
import { TILE_HEIGHTS } from '../../Theme/sizes';
import { consumptionTile } from './consumption';
import { MARGIN } from './layout';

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
  onRetry: () => void;
}

/** What is left of each allowance, a page for each. */
export function ConsumptionCarousel({ balances, customerType, visitor, ...props }: Props) {
  const { width } = useWindowDimensions();
  const reported = useRef(0);
  const settled = useScrollSettled(({ x }) => {
    const page = Math.max(0, Math.min(balances.length - 1, Math.round(x / width)));
    if (page === reported.current) return;
    reported.current = page;
    dashboardEvents.shortBalanceListSwipe(balances[page].amountTypeId, visitor);
  });

  return (
    <FlatList
      horizontal
      pagingEnabled
      showsHorizontalScrollIndicator={false}
      {...settled}
      data={balances}
      keyExtractor={(_, page) => String(page)}
      getItemLayout={(_, index) => ({ length: width, offset: width * index, index })}
      renderItem={({ item, index }) => {
        const { title, ...tile } = consumptionTile(item, customerType);
        return (
          <View style={{ width, paddingHorizontal: MARGIN, paddingVertical: MARGIN / 2 }}>
            <CardComponent
              {...tile}
              cardType="large"
              title={Helpers.capitalize(title)}
              Icon={ICONS[item.amountTypeId] ?? Images.dataSharing}
              activeIndex={index}
              paginationCount={balances.length}
              renewalDays={props.renewalDays}
              showGracePeriod={props.isGracePeriod}
              showProgressBar
              showSeeMore
              handleNavigation={props.onPress}
              onRetry={props.onRetry}
              containerHeight={TILE_HEIGHTS.consumption}
              itemContainer={{ minHeight: TILE_HEIGHTS.consumption }}
            />
          </View>
        );
      }}
    />
  );
}
