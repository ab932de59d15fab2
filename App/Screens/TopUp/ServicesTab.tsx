import { View } from 'react-native';
import { flexCostControlTagging } from '../../Analytics/costControlEvents';
import { runSafely } from '../../Analytics/runSafely';
import { Heading } from '../../Components/Controls/Heading';
import { GrowingScrollView } from '../../Components/Frame/GrowingScrollView';
import { InfoCard } from '../../Components/Notices/InfoCard';
import { appStrings } from '../../Localisation/appStrings';
import { costControlTexts } from '../../Localisation/costControlTexts';
import { nativeBridge } from '../../Platform/nativeBridge';
import { FlowActions } from '../../Store/flow';
import { useAppSelector, useIsFlexUser } from '../../Store/hooks';
import type { Option } from '../../Store/prepaidOffers';
import { store } from '../../Store/store';
import { Images } from '../../Theme/Images';
import { OptionsTab } from './OptionsTab';
import { openOption } from './openOption';
import { layoutStyles, OptionsPlaceholder } from './placeholders';
import { ServiceTile } from './ServiceTile';

const { TOP_UP, TOP_UP_SERVICES: texts } = appStrings;

export function ServicesTab() {
  const isFlexUser = useIsFlexUser();
  const isSeamless = useAppSelector(({ auth }) => auth.user?.isSeamless === true);
  const response = useAppSelector(({ topUp }) => topUp.availableOffersList);
  const hasFailed = useAppSelector(({ topUp }) => topUp.errorMessage !== null);
  const services = response?.eligibleServicesCategories ?? [];

  const transferCredit = () => {
    if (isFlexUser) flexCostControlTagging.onTransferCreditTileClick();
    runSafely(nativeBridge.showTopUpTransferCredit);
  };
  const choose = (service: Option) => {
    if (isFlexUser) flexCostControlTagging.onServicesTilesButtonClick(service);
    openOption(service);
  };
  return (
    <GrowingScrollView contentContainerStyle={layoutStyles.scene}>
      <View style={layoutStyles.section}>
        <Heading size="title">{TOP_UP.servicesTab}</Heading>
        <ServiceTile icon={Images.icTransfercredit} text={texts.servicesCreditTransfer} onPress={transferCredit} />
        {!isFlexUser && !isSeamless && (
          <ServiceTile
            icon={Images.icOfferinadv}
            text={texts.servicesInAdvance}
            onPress={() => store.dispatch(FlowActions.handlePrimeEntryPoints('OfferInAdvanceScreen'))}
          />
        )}
        {!isFlexUser && (
          <ServiceTile
            icon={Images.icBuyvalability}
            text={texts.servicesBuy}
            onPress={() => runSafely(nativeBridge.showTopUpAccountValidity)}
          />
        )}
      </View>
      {hasFailed ? (
        <InfoCard contentText={costControlTexts.unavailable} />
      ) : !response ? (
        <OptionsPlaceholder rows={2} />
      ) : (
        services.length > 0 && <OptionsTab availableOffersSubCategory={services} handleOptionSelect={choose} />
      )}
    </GrowingScrollView>
  );
}
