import { screen } from '@testing-library/react-native';
import { renderScreen } from '../../../test/renderScreen';
import { QuorvelTvActions } from '../../Store/quorvelTv';
import { store } from '../../Store/store';
import { Devices } from './Devices';

test.each([
  ['no list', []],
  ['an empty list', [{ name: 'Telefoane', devices: [] }]], // after the user has removed the last device
])('tells users that they have no devices: %s', (_, deviceFamilies) => {
  renderScreen(
    () => <Devices onChoose={() => {}} />,
    undefined,
    () => void store.dispatch(QuorvelTvActions.getDevicesSuccess({ deviceFamilies } as never)),
  );
  expect(screen.getByText('Nu aveți dispozitive active momentan.')).toBeVisible();
});
