import { act, fireEvent, render, screen } from '@testing-library/react-native';
import { Text, View } from 'react-native';
import { Lottie } from '../Components/Frame/lazyLibraries';
import { type TrayControls, withTray } from './withTray';

const group = (title: string) => ({ title, subTray: { subTrayItems: [] } });
const data = { products: group('Servicii'), account: group('Contul meu') };

const Host = withTray(({ setTrayConfig, setTrayType, setTrayVisable }: TrayControls) => {
  const actions = {
    settings() {
      setTrayConfig('main', { data });
      setTrayConfig('secondLevel', { welcomeMessage: 'Bine ai venit!' });
      setTrayConfig('secondLevel', { notifications: [{ message: 'Ai o factură nouă' }] });
    },
    replace: () => setTrayConfig('secondLevel', { notifications: [] }, true),
    main: () => setTrayType('main'),
    bubble: () => setTrayType('secondLevel'),
    hide: () => setTrayVisable(false),
    show: () => setTrayVisable(true),
  };
  return (
    <View>
      {Object.entries(actions).map(([name, action]) => (
        <Text key={name} onPress={action}>
          {name}
        </Text>
      ))}
    </View>
  );
});

/** Taps these buttons one after the other, then waits for the animations to end. */
const tapAndWait = (...names: string[]) => {
  for (const name of names) fireEvent.press(screen.getByText(name));
  act(() => jest.advanceTimersByTime(5000));
  return {
    tabs: screen.queryAllByTestId(/^trayItem\d/).length,
    message: screen.queryByTestId('kiruMessage')?.props.children,
  };
};

beforeAll(Lottie.preload);
beforeEach(() => jest.useFakeTimers());

test('switches between the main tray and the bubble, and shows each notification once', () => {
  render(<Host />);
  expect(tapAndWait('settings')).toEqual({ tabs: 2, message: undefined });
  expect(tapAndWait('bubble')).toEqual({ tabs: 0, message: 'Ai o factură nouă' });
  expect(tapAndWait('hide', 'show')).toEqual({ tabs: 0, message: 'Bine ai venit!' });
  expect(tapAndWait('replace')).toEqual({ tabs: 0, message: '' });
  expect(tapAndWait('main')).toEqual({ tabs: 2, message: undefined });
});

test('shows the last requested tray after switching quickly', () => {
  render(<Host />);
  expect(tapAndWait('settings', 'bubble', 'main')).toEqual({ tabs: 2, message: undefined });
  expect(tapAndWait('bubble', 'main', 'bubble').message).toBe('Ai o factură nouă');
});
