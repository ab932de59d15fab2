import { act, render, screen } from '@testing-library/react-native';
import { Provider } from 'react-redux';
import { registerOpenLayer } from 'rn-qlx-foundation/Components/openLayers';
import { createStore } from '../../Shell/createStore';
import { IdentityActions } from '../../Store/identity';
import { IdentitySelector } from './IdentitySelector';
import './IdentitySheet'; // loads the lazy component in advance

test('opens only on the topmost screen, and shows an error only once', async () => {
  const store = createStore();
  const isOpen = () => store.getState().dashboard.IDSVisible;
  const screens = (isRoamingOpen: boolean) => (
    <Provider store={store}>
      <IdentitySelector hasErrorOverlay />
      {isRoamingOpen && <IdentitySelector />}
    </Provider>
  );
  render(screens(true));
  act(() => void store.dispatch(IdentityActions.showSelector()));
  expect(await screen.findAllByText('Schimbă identitatea')).toHaveLength(1);
  act(() => void store.dispatch(IdentityActions.showFailure()));
  expect(screen.queryByText('Date indisponibile')).toBeNull();
  expect(isOpen()).toBe(true);

  screen.rerender(screens(false));
  expect(await screen.findByText('Date indisponibile')).toBeTruthy();
  expect(isOpen()).toBe(false);

  // Selecting a line has closed the selector.
  act(() => void store.dispatch(IdentityActions.hideSelector()));
  screen.rerender(screens(true));
  act(() => void store.dispatch(IdentityActions.showFailure()));
  expect(await screen.findAllByText('Date indisponibile')).toHaveLength(1);
});

test('waits until other sheets are closed', async () => {
  const store = createStore();
  const closeOther = registerOpenLayer();
  render(
    <Provider store={store}>
      <IdentitySelector />
    </Provider>,
  );
  act(() => void store.dispatch(IdentityActions.showSelector()));
  expect(screen.queryByText('Schimbă identitatea')).toBeNull();
  act(closeOther);
  expect(await screen.findByText('Schimbă identitatea')).toBeTruthy();
});
