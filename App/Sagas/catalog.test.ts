import { waitFor } from '@testing-library/react-native';
import { httpError, mockApi, primeSuccess } from '../../test/mockApi';
import { signIn } from '../../test/signIn';
import { clients } from '../Services/http/clients';
import { createStore } from '../Shell/createStore';
import { CatalogActions, type Facet, isSorting } from '../Store/catalog';
import { FlowActions } from '../Store/flow';
import { ProductDetailsActions } from '../Store/productDetails';

const SEARCH = 'get /bl/api/catalog/search?q=*';
const phones = (...names: string[]) => names.map((name) => ({ name }));

const makerFacet = (isActive: boolean, ...selectedKeys: (string | number)[]): Facet => ({
  fieldName: 'mfg',
  active: isActive,
  values: ['Nova', 'Astra', 'K%26M', 7].map((valueKey) => ({ valueKey, active: selectedKeys.includes(valueKey) })),
});
const sorts = (active?: string) =>
  ['price asc', 'price desc'].map((fieldName) => ({ fieldName, label: fieldName, active: fieldName === active }));
const first = primeSuccess({ products: phones('A', 'B'), searchFacets: [makerFacet(false)], sortOptions: sorts() });

async function listing(table: Record<string, unknown>) {
  mockApi({ [`${SEARCH}&page=1`]: first, ...table });
  const store = createStore();
  const { dispatch } = store;
  const catalog = () => store.getState().catalog;
  dispatch(CatalogActions.refreshProductsAttempt(false, false));
  await waitFor(() => expect(catalog().products).toHaveLength(2));
  const loadMore = () => {
    dispatch(CatalogActions.setCurrentPage(catalog().currentPage + 1));
    dispatch(CatalogActions.refreshProductsAttempt(true, false));
  };
  const waitUntilLoaded = () => waitFor(() => expect(catalog()).toMatchObject({ loading: false, disabled: false }));
  return { dispatch, catalog, loadMore, waitUntilLoaded, names: () => catalog().products.map(({ name }) => name) };
}

test('filters and sorts phones, and loads more pages', async () => {
  const facets = [makerFacet(true, 'Nova', 'K%26M', 7)];
  const filtered = `${SEARCH}&mfg=Nova&mfg=K%26M&mfg=7`;
  const shop = await listing({
    [`${filtered}&page=1`]: primeSuccess({ products: phones('C'), searchFacets: facets, sortOptions: sorts() }),
    [`${filtered}&sort=price asc&page=1`]: primeSuccess({
      products: phones('D'),
      searchFacets: facets,
      sortOptions: sorts('price asc'),
    }),
    [`${filtered}&sort=price asc&page=2`]: primeSuccess({
      products: phones('E'),
      searchFacets: facets,
      sortOptions: sorts('price asc'),
    }),
    [`${filtered}&sort=price asc&page=3`]: primeSuccess({}),
  });
  shop.dispatch(CatalogActions.applySearchFacets(facets));
  expect(shop.catalog()).toMatchObject({ loading: true, disabled: true });
  await shop.waitUntilLoaded();
  expect(shop.names()).toEqual(['C']);

  shop.dispatch(CatalogActions.changeSortMethod('price asc'));
  expect(shop.catalog()).toMatchObject({ loading: false, activeSortOption: 'price asc' });
  await waitFor(() => expect(shop.names()).toEqual(['D']));
  shop.loadMore();
  await waitFor(() => expect(shop.names()).toEqual(['D', 'E']));
  shop.loadMore();
  await waitFor(() => expect(shop.catalog().showMore).toBe(false));
  expect(shop.names()).toEqual(['D', 'E']);

  shop.dispatch(CatalogActions.applyResetFiltersCatalog());
  await waitFor(() => expect(shop.names()).toEqual(['A', 'B']));
  expect(shop.catalog()).toMatchObject({ currentPage: 1, activeSortOption: null, showMore: true });
});

test('keeps the list with its filters and sort order after an error', async () => {
  const shop = await listing({});
  const previousState = shop.catalog();
  for (const action of [
    CatalogActions.applySearchFacets([makerFacet(true, 'Astra')]),
    CatalogActions.changeSortMethod('price desc'),
  ]) {
    shop.dispatch(action);
    await waitFor(() => expect(shop.catalog()).toEqual(previousState));
  }
  shop.loadMore();
  expect(shop.catalog()).toMatchObject({ currentPage: 2, loading: true });
  await waitFor(() => expect(shop.catalog()).toEqual(previousState));
});

test('clears the list and stops sorting if the first page can’t be loaded', async () => {
  expect(isSorting(createStore().getState().catalog)).toBe(false);
  const shop = await listing({});
  mockApi({ [`${SEARCH}&page=1`]: httpError(500, { errorCode: 'down' }) });
  shop.dispatch(CatalogActions.changeSortMethod('price asc'));
  shop.dispatch(CatalogActions.refreshProductsAttempt(false, false));
  await shop.waitUntilLoaded();
  expect(shop.catalog()).toMatchObject({ products: [], serverError: { code: 'down' } });
  expect(isSorting(shop.catalog())).toBe(false);
});

test('keeps filters that match no phones, so that the user can remove them', async () => {
  const facets = [makerFacet(true, 'Astra')];
  const shop = await listing({ [`${SEARCH}&mfg=Astra&page=1`]: primeSuccess({}) });
  shop.dispatch(CatalogActions.applySearchFacets(facets));
  await shop.waitUntilLoaded();
  expect(shop.catalog()).toMatchObject({ products: [], searchFacets: facets, serverError: null });
});

test('loads all phones of the promotion at once, without filters', async () => {
  const shop = await listing({ [`${SEARCH}&primePromo=true`]: primeSuccess({ products: phones('P') }) });
  shop.dispatch(CatalogActions.refreshProductsAttempt(false, true));
  await waitFor(() => expect(shop.names()).toEqual(['P']));
  await waitFor(() => expect(shop.catalog().showMore).toBe(false));
});

test('debounces the search, and cancels it when the text is cleared', async () => {
  jest.useFakeTimers();
  const search = 'get /bl/api/type-ahead/search';
  const calls = mockApi({ [search]: primeSuccess([{ id: 1, name: 'Nova 5' }]) });
  const store = createStore();
  for (const text of ['N', 'No', 'Nov']) store.dispatch(CatalogActions.searchTypeAheadAttempt(text));
  await waitFor(() => expect(store.getState().catalog.suggestions).toEqual([{ id: 1, name: 'Nova 5' }]));
  expect(calls).toHaveLength(1);
  store.dispatch(CatalogActions.searchTypeAheadAttempt('Nova'));
  store.dispatch(CatalogActions.searchTypeAheadAttempt(''));
  expect(store.getState().catalog.suggestions).toBeNull();
  await jest.advanceTimersByTimeAsync(1000);
  expect(calls).toHaveLength(1);
});

test('opens a phone in the selected colour, even if its name has special characters', async () => {
  const black: Facet = {
    fieldName: 'phoneColor',
    active: true,
    values: [{ valueKey: 'Negru', value: 'Negru', active: true }],
  };
  const plus = phones('K&M 7+')[0];
  const calls = mockApi({
    [`${SEARCH}&phoneColor=Negru&phoneName=K%26M%207%2B`]: primeSuccess({ products: [plus], searchFacets: [black] }),
    [`${SEARCH}&phoneStorage=256&phoneColor=Negru&phoneName=K%26M%207%2B`]: primeSuccess({ products: [] }),
  });
  const store = createStore();
  const details = () => store.getState().productDetails;
  store.dispatch(FlowActions.setAppFlow('PrepaidUser')); // the contract type isn't sent, because the user wasn't vetted
  store.dispatch(CatalogActions.refreshProductsSuccess([plus], [black], [], false));
  store.dispatch(CatalogActions.navigateToProductDetails(plus.name));
  expect(details()).toMatchObject({ loading: true, product: null });
  await waitFor(() => expect(details()).toMatchObject({ loading: false, product: plus, services: [] }));

  // The response doesn't contain the model, but the screen must still show this phone.
  store.dispatch(ProductDetailsActions.applySearchFacet('phoneColor', 'Negru'));
  expect(details().product).toEqual(plus);
  await waitFor(() => expect(calls).toHaveLength(2));
  expect(calls[1]).toEqual(calls[0]);
});

test('sends the number of the current line after the user has selected another one', async () => {
  const calls = mockApi({});
  const store = createStore();
  for (const qlPhoneNumber of ['40700100104', '40700100114'])
    signIn({ webUser: { contact_id: 'C-1004' }, legacyRole: { qlPhoneNumber, qlSsoUserRole: 'ResCorp' } });
  store.dispatch(ProductDetailsActions.applyResetFilters()); // the phone's screen closes
  await waitFor(() => expect(store.getState().productDetails.serverError).not.toBeNull());
  expect(calls[0]).toEqual({
    call: 'post /oidc/api/user/continueOnboarding',
    body: { flowType: 'RET', msisdn: '40700100114' },
  });
});

test.each([
  ['nonQLUser', undefined, 1],
  ['PrepaidUser', undefined, 1],
  ['PrepaidUser', '2900101120010', 0],
  ['ResSub', undefined, 0],
])('searches without a session only for unknown users: role %s, personal code %s', async (role, cnp, times) => {
  mockApi({});
  const sendWithoutSession = jest.spyOn(clients.openPrime, 'request');
  const store = createStore();
  store.dispatch(FlowActions.setAppFlow(role));
  store.dispatch(FlowActions.setHasVetting({ cnp }));
  store.dispatch(CatalogActions.refreshProductsAttempt(false, false));
  await waitFor(() => expect(store.getState().catalog.serverError).not.toBeNull());
  expect(sendWithoutSession).toHaveBeenCalledTimes(times);
});
