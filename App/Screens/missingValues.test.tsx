import { screen } from '@testing-library/react-native';
import type { ComponentType } from 'react';
import { mockApi } from '../../test/mockApi';
import { renderScreen } from '../../test/renderScreen';
import { QuorvelTvActions } from '../Store/quorvelTv';
import { store } from '../Store/store';
import { Devices } from './QuorvelTv/Devices';
import { CountryHeading } from './Roaming/CountryHeading';
import { ActiveExtraOption } from './TopUp/ActiveExtraOption';

const ignore = () => {};
const devices = [{ udid: '1', name: 'Sufragerie', activatedOn: 'x' }];

test.each<[string, ComponentType, name: string, label: RegExp]>([
  ['the zone of a country', () => <CountryHeading country={{ countryName: 'Grecia' }} />, 'Grecia', /Zona/],
  ['the date of a TV device', () => <Devices onChoose={ignore} />, 'Sufragerie', /Adăugat pe/],
  [
    'the duration of an option',
    () => (
      <ActiveExtraOption
        offer={{ offerId: 1, offerName: 'Net', period: 0 }}
        isFlexUser={false}
        isOpen
        onToggle={ignore}
        onDeactivate={ignore}
      />
    ),
    'Net',
    /Durată/,
  ],
])('leaves out %s if it is unknown', (_, Screen, name, label) => {
  mockApi({});
  renderScreen(Screen, undefined, () => {
    store.dispatch(QuorvelTvActions.getDevicesSuccess({ deviceFamilies: [{ devices }] } as never));
  });
  expect(screen.getByText(name)).toBeVisible();
  expect(screen.queryByText(label)).toBeNull();
});
