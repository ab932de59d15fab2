import { act, fireEvent, render, screen } from '@testing-library/react-native';
import { Lottie } from '../../../Components/Frame/lazyLibraries';
import { TrayHoc } from './TrayHoc';

const group = (title: string, ...cards: string[]) => ({
  title,
  subTray: { subTrayDesc: `${title}…`, subTrayItems: cards.map((itemTitle) => ({ itemTitle })) },
});
const data = { products: group('Servicii', 'Quorvel TV'), account: group('Contul meu', 'Setări', 'Carduri') };
const optionalGroups = [group('Facturi'), group('Cereri'), group('Rapoarte')];

const events: string[] = [];
const createTray = (optionalItems: typeof optionalGroups, products = data.products) => (
  <TrayHoc
    data={{ ...data, products, optionalItems }}
    notificationsCount={{ 'Contul meu': { Setări: 2, Carduri: 3 } }}
    toggleModal={(isOpen) => events.push(isOpen ? 'opened' : 'closed')}
    onPressTrayItem={(_, open) => open()}
    onPressSubTrayItems={({ itemTitle }) => events.push(itemTitle)}
    onPressKiru={() => events.push('assistant')}
  />
);
const renderTray = (optionalItems: typeof optionalGroups = []) => render(createTray(optionalItems));
const tap = (id: string) => fireEvent.press(screen.getByTestId(id));
const advanceTime = (ms: number) => act(() => jest.advanceTimersByTime(ms));
const getOpenTitle = () => screen.queryByTestId('subTrayTitle')?.props.children;

beforeAll(Lottie.preload);
beforeEach(() => {
  jest.useFakeTimers();
  events.length = 0;
});

test.each([
  [1, ['Servicii', 'Contul meu, 5']],
  [3, ['Servicii', 'Facturi', 'Cereri', 'Contul meu, 5']],
])('shows an even number of tabs: with %i optional groups, %j', (count, tabs) => {
  renderTray(optionalGroups.slice(0, count));
  expect(screen.getAllByTestId(/^trayItem\d/).map((tab) => tab.props.accessibilityLabel)).toEqual(tabs);
});

test('opens, switches and closes sub-trays, and reports only opening and closing', () => {
  renderTray();
  tap('trayItem0');
  expect(getOpenTitle()).toBe('Servicii');
  tap('trayItem1');
  advanceTime(200);
  expect(getOpenTitle()).toBe('Contul meu');
  tap('trayItem1');
  advanceTime(1000);
  expect(getOpenTitle()).toBeUndefined();
  expect(events).toEqual(['opened', 'closed']);
});

test('stays closed if the user closes it while it switches sub-trays', () => {
  renderTray();
  tap('trayItem0');
  tap('trayItem1');
  tap('closeIcon');
  advanceTime(2000);
  expect(getOpenTitle()).toBeUndefined();
  tap('trayItem1');
  expect(events).toEqual(['opened', 'closed', 'opened']);
});

test('closes when the open tab is removed', () => {
  const { rerender } = renderTray(optionalGroups);
  tap('trayItem3');
  rerender(createTray([]));
  advanceTime(1000);
  expect(getOpenTitle()).toBeUndefined();
  expect(events).toEqual(['opened', 'closed']);
});

test('adds cards that load while it is open at the end, until it opens again', () => {
  const { rerender } = renderTray();
  const getCards = () => screen.getAllByTestId(/^subTrayItemTitle\d/).map(({ props }) => props.children);
  tap('trayItem0');
  advanceTime(20);
  rerender(createTray([], group('Servicii', '0700100104', '0700100114', 'Quorvel TV')));
  expect(getCards()).toEqual(['Quorvel TV', '0700100104', '0700100114']);
  tap('trayItem0');
  advanceTime(1000);
  tap('trayItem0');
  advanceTime(20);
  expect(getCards()).toEqual(['0700100104', '0700100114', 'Quorvel TV']);
});

test('handles a tap on a card, then closes', () => {
  renderTray();
  tap('trayItem1');
  advanceTime(20); // the cards render one frame later
  tap('subTrayItem0');
  expect(events).toEqual(['opened', 'Setări', 'closed']);
});

test('identifies its elements for the operator’s own tests', () => {
  renderTray();
  tap('trayItem1');
  advanceTime(20);
  for (const id of ['trayView', 'collapseIcon', 'subTrayItemTitle1', '2Icon'])
    expect(screen.getByTestId(id)).toBeTruthy();
});
