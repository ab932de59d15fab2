import NetInfo, { type NetInfoState } from '@react-native-community/netinfo';
import { tealium } from '../Platform/tealium';
import { sendEventWithNetwork } from './connectionEvents';

test.each(['wifi', 'cellular', 'vpn', 'unknown'])('reports the type of the connection: %s', async (type) => {
  jest.mocked(NetInfo.fetch).mockResolvedValue({ type, isConnected: true } as NetInfoState);
  const send = jest.spyOn(tealium, 'trackEvent').mockImplementation();
  await sendEventWithNetwork('kivo:loginWebview:Close');
  expect(send).toHaveBeenCalledWith('kivo:loginWebview:Close', expect.objectContaining({ connectionType: type }));
});
