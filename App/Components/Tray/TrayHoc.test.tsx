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
])('with %i groups besides, the tabs are %j', (count, tabs) => {
  draw(extra.slice(0, count));
  expect(screen.getAllByTestId(/^trayItem/).map((tab) => tab.props.accessibilityLabel)).toEqual(tabs);
});

test('a sub-tray opens, gives way to another and closes; its owner hears of the first and the last', () => {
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

test('closed while it changes, it stays closed', () => {
  draw();
  press('trayItem0');
  press('trayItem1');
  press('closeIcon');
  wait(2000);
  expect(shown()).toBeUndefined();
  press('trayItem1');
  expect(happened).toEqual(['opened', 'closed', 'opened']);
});

test('it closes where the tab that was open is gone', () => {
  const { rerender } = draw(extra);
  press('trayItem3');
  rerender(tray([]));
  wait(1000);
  expect(shown()).toBeUndefined();
  expect(happened).toEqual(['opened', 'closed']);
});

test('a card does what it is for, then the tray closes', () => {
  draw();
  press('trayItem1');
  wait(20); // its cards come a frame later
  press('subTrayItem0');
  expect(happened).toEqual(['opened', 'Setări', 'closed']);
});
