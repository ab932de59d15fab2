import { act, fireEvent, render, screen, waitFor } from '@testing-library/react-native';
import { useState } from 'react';
import { Provider } from 'react-redux';
import { httpError, mockApi, primeSuccess } from '../../../test/mockApi';
import { createStore } from '../../Shell/createStore';
import { CityTypeahead } from './CityTypeahead';

function Field() {
  const [city, setCity] = useState('');
  return (
    <CityTypeahead
      label="Localitate"
      county={{ code: 'PH', name: 'Prahova' }}
      searchString={city}
      onChangeText={setCity}
      onSuggestionTap={({ name }) => setCity(name)}
    />
  );
}

beforeEach(() => jest.useFakeTimers()); // the search is debounced and its layer animated
afterEach(() => act(() => jest.runOnlyPendingTimers())); // layers wait until the previous one has closed

test.each([
  ['a match', 'Sinai', primeSuccess([{ id: 1, name: 'Sinaia' }]), false],
  ['no match', 'Xyzt', primeSuccess([]), true],
  ['a failed search', 'Xyzt', httpError(500, {}), true],
  ['a text too short to search', 'Ip', undefined, true],
])('accepts the typed text on "done", unless the search finds a match: %s', async (_, typed, response, isAccepted) => {
  jest.spyOn(console, 'error').mockImplementation();
  mockApi({ 'get /prime/api/locations/typeahead': response });
  render(
    <Provider store={createStore()}>
      <Field />
    </Provider>,
  );
  fireEvent.press(screen.getByRole('button', { name: /Localitate/ }));
  const search = await screen.findByLabelText('Caută oraș');
  fireEvent.changeText(search, typed);
  fireEvent(search, 'submitEditing');
  if (isAccepted) {
    await waitFor(() => expect(screen.queryByLabelText('Caută oraș')).not.toBeOnTheScreen());
    expect(screen.getByText(typed)).toBeVisible();
  } else {
    fireEvent.press(await screen.findByText('Sinaia'));
    expect(await screen.findByText('Sinaia')).toBeVisible();
  }
});
