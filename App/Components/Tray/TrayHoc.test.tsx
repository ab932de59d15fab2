import { act, fireEvent, render, screen } from '@testing-library/react-native';
import { TrayHoc } from './TrayHoc';

const group = (title: string, ...cards: string[]) => ({
  title,
  subTray: { subTrayDesc: `${title}…`, subTrayItems: cards.map((itemTitle) => ({ itemTitle })) },
});
const data = { products: group('Servicii', 'Quorvel TV'), account: group('Contul meu', 'Setări', 'Carduri') };
const extra = [group('Facturi'), group('Cereri'), group('Rapoarte')];

const happened: string[] = [];
const tray = (optionalItems: typeof extra) => (
  <TrayHoc
    data={{ ...data, optionalItems }}
    notificationsCount={{ 'Contul meu': { Setări: 2, Carduri: 3 } }}
    toggleModal={(isOpen) => happened.push(isOpen ? 'opened' : 'closed')}
    onPressTrayItem={(_, open) => open()}
    onPressSubTrayItems={({ itemTitle }) => happened.push(itemTitle)}
    onPressKiru={() => happened.push('assistant')}
  />
);
const draw = (optionalItems: typeof extra = []) => render(tray(optionalItems));
const press = (id: string) => fireEvent.press(screen.getByTestId(id));
const wait = (ms: number) => act(() => jest.advanceTimersByTime(ms));
const shown = () => screen.queryByTestId('subTrayTitle')?.props.children;

beforeEach(() => {
  jest.useFakeTimers();
  happened.length = 0;
});
afterEach(() => jest.useRealTimers());

test.each([
  [1, ['Servicii', 'Contul meu, 5']],
  [3, ['Servicii', 'Facturi', 'Cereri', 'Contul meu, 5']],
])('shows an even number of tabs: with %i optional groups, %j', (count, tabs) => {
  draw(extra.slice(0, count));
  expect(screen.getAllByTestId(/^trayItem/).map((tab) => tab.props.accessibilityLabel)).toEqual(tabs);
});

test('opens, switches and closes sub-trays, and reports only opening and closing', () => {
  draw();
  press('trayItem0');
  expect(shown()).toBe('Servicii');
  press('trayItem1');
  wait(200);
  expect(shown()).toBe('Contul meu');
  press('trayItem1');
  wait(1000);
  expect(shown()).toBeUndefined();
  expect(happened).toEqual(['opened', 'closed']);
});

test('stays closed if the user closes it while it switches sub-trays', () => {
  draw();
  press('trayItem0');
  press('trayItem1');
  press('closeIcon');
  wait(2000);
  expect(shown()).toBeUndefined();
  press('trayItem1');
  expect(happened).toEqual(['opened', 'closed', 'opened']);
});

test('closes when the open tab is removed', () => {
  const { rerender } = draw(extra);
  press('trayItem3');
  rerender(tray([]));
  wait(1000);
  expect(shown()).toBeUndefined();
  expect(happened).toEqual(['opened', 'closed']);
});

test('handles a tap on a card, then closes', () => {
  draw();
  press('trayItem1');
  wait(20); // the cards render one frame later
  press('subTrayItem0');
  expect(happened).toEqual(['opened', 'Setări', 'closed']);
});
