import { shopPlansTexts as texts } from '../../Localisation/shopPlansTexts';
import { useAppSelector } from '../../Store/hooks';
import { SimOnlyActions } from '../../Store/simOnly';
import { store } from '../../Store/store';
import { OfferListPage } from './OfferListPage';

const open = (name: string) => store.dispatch(SimOnlyActions.getSimProductAttempt(name));

export function SimListScreen() {
  const { simList, loading, isOpening } = useAppSelector(({ simOnly }) => simOnly);
  return (
    <OfferListPage
      title={texts.sims}
      offers={simList}
      width={220}
      isLoading={loading}
      isOpening={isOpening}
      onOpen={open}
    />
  );
}
