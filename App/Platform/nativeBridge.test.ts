import { hostBridge } from './hostBridge';
import { nativeBridge } from './nativeBridge';

test('ignores a second tap while a host screen opens, but not for another screen', () => {
  const now = jest.spyOn(performance, 'now');
  const tapAt = (time: number, open: () => void) => {
    now.mockReturnValue(time);
    open();
  };
  tapAt(0, nativeBridge.billingOverview);
  tapAt(900, nativeBridge.billingOverview);
  expect(hostBridge.navigateToBillingOverview).toHaveBeenCalledTimes(1);
  tapAt(950, nativeBridge.servicesTale);
  expect(hostBridge.showServicesTale).toHaveBeenCalledTimes(1);
  tapAt(1000, nativeBridge.billingOverview);
  expect(hostBridge.navigateToBillingOverview).toHaveBeenCalledTimes(2);
});
