import { rootNavigationService } from '../../Navigation/rootNavigationService';
import type { Option } from '../../Store/prepaidOffers';
import { store } from '../../Store/store';
import { TopUpActions } from '../../Store/topUp';

export function openOption(option: Option) {
  store.dispatch(TopUpActions.setTopUpProps('selectedOffer', option));
  rootNavigationService.navigate('OptionDetailsScreen');
}
