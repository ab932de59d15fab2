import { Linking } from 'react-native';
import { openLink } from './openLink';

test('completes addresses that editors write without "https://"', () => {
  const openURL = jest.spyOn(Linking, 'openURL').mockResolvedValue(true);
  for (const address of [' www.example.ro/oferte', 'tel:*222']) openLink(address);
  expect(openURL.mock.calls).toEqual([['https://www.example.ro/oferte'], ['tel:*222']]);
});
