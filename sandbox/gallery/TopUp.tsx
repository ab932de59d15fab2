/*
 * Shows the top-up controls, and opens the top-up sheet with each of its contents. The wheel and
 * the options work from constants in this module, while the sheet needs a signed-in user and data
 * in the Redux store. `Bodies` therefore signs in first, then offers a button per content, and
 * `open` fills the store before it opens the sheet. Dispatches go through the imported `store`, so
 * they must reach the store that `WithStore` provides.
 */
import { useEffect, useState } from 'react';
import { ActionButton } from '../../App/Components/Controls/ActionButton';
import { CreditWheel } from '../../App/Components/TopUp/CreditWheel';
import { TopUpModal } from '../../App/Components/TopUp/TopUpModal';
import { OptionsTab } from '../../App/Screens/TopUp/OptionsTab';
import { AuthActions } from '../../App/Store/auth';
import { useAppSelector } from '../../App/Store/hooks';
import { QuoFlexActions } from '../../App/Store/quoFlex';
import { store } from '../../App/Store/store';
import { TopUpActions, WHEEL_VALUES } from '../../App/Store/topUp';
import type { TopUpModalContent } from '../../App/Store/topUpModalContent';
import { openTopUp } from '../../App/Store/topUpSheet';
import { BodyText, Part, WithState } from './Part';
import { WithStore } from './WithStore';

const option = (offerId: string, offerName: string, offerPrice: number, offerCategoryStrCode: string) => ({
  ...{ offerId, offerName, offerPrice, offerCategoryStrCode },
});
/**
 * The second category has no `categoryStrCode` and its option has an empty one, so the tab also
 * gets an entry without a code, with a long name and a fractional price.
 */
const CATEGORIES = [
  { category: 'Oferte', categoryStrCode: 'PROM', eligibleOffersList: [option('1', 'Nelimitat 20 GB', 8, 'PROM')] },
  {
    category: 'Altele',
    eligibleOffersList: [option('2', 'Un serviciu cu un nume care nu încape pe un singur rând', 0.5, '')],
  },
];

/**
 * The wheel works with indexes, not amounts: it starts at index 4, and the text below looks up the
 * value. The "100" button jumps to the last index, so its label holds as long as `WHEEL_VALUES`
 * ends with 100.
 */
export const TopUp = () => (
  <WithStore>
    <Part
      name="CreditWheel"
      states={{
        'from 1 to 100': (
          <WithState initial={4}>
            {(index, setIndex) => (
              <>
                <CreditWheel
                  wheelValues={WHEEL_VALUES}
                  selectedIndex={index}
                  currency="€"
                  onValueChange={(_, next) => setIndex(next)}
                />
                <ActionButton text="100" onPress={() => setIndex(WHEEL_VALUES.length - 1)} />
                <BodyText>{`${WHEEL_VALUES[index].value} €`}</BodyText>
              </>
            )}
          </WithState>
        ),
      }}
    />
    <Part
      name="OptionsTab"
      states={{
        'with filters': <OptionsTab showFilters isTvaIncluded availableOffersSubCategory={CATEGORIES} />,
      }}
    />
    <Part name="TopUpModal" states={{ 'with each content, for Elena': <Bodies /> }} />
  </WithStore>
);

async function signIn() {
  const response = await fetch('/sandbox/sign-in/elena', { method: 'POST' });
  store.dispatch(AuthActions.login({ id: (await response.json()).tokenId, isSeamless: false }));
}

const offer = { offerId: '5102', offerName: 'Nationala 8 GB', offerPrice: 5, offerCategory: 'Oferte' };
const plan = { id: 'FS-1', offerName: 'Flex 30 GB', amountEur: 6, gracePeriod: true };

/**
 * Both records go in before the sheet opens, so a content finds them on its first render. Each
 * press writes them again, which undoes changes made to them by a content opened earlier.
 */
function open(key: TopUpModalContent) {
  store.dispatch(TopUpActions.setTopUpProps('selectedOffer', offer));
  store.dispatch(QuoFlexActions.getQuoFlexStatusDataSuccess({ payload: plan }));
  openTopUp(key);
}

function Bodies() {
  // The hooks must stay above the early return below, since React needs them to run in the same
  // order on each render.
  const isSignedIn = useAppSelector(({ auth }) => auth.isLoggedIn);
  const [keys, setKeys] = useState<TopUpModalContent[]>([]);
  useEffect(() => {
    signIn();
    // The buttons come from the keys of `topUpContents`, so a new content appears here by itself.
    // Until the import resolves, the list is empty.
    import('../../App/Components/TopUp/topUpContents').then(({ topUpContents }) =>
      setKeys(Object.keys(topUpContents) as TopUpModalContent[]),
    );
  }, []);
  if (!isSignedIn) return null;
  return (
    <>
      {keys.map((key) => (
        <ActionButton key={key} text={key} type="default" marginTop={0} onPress={() => open(key)} />
      ))}
      <TopUpModal />
    </>
  );
}
