import { crashService } from '../Platform/crashService';
import { onRemoteCommand, tealium } from '../Platform/tealium';
import { setUpTagManager } from './setup';
import { survey } from './survey';
import { TaggingManager } from './TaggingManager';

const manager = TaggingManager.sharedInstance();
const page = { page_country: 'RO', page_platform: 'SCA', page_locale: 'ro_RO' };

test('queues records until it is set up, then sends them with the common variables', () => {
  manager.trackEvent({ event_name: 'OnClick', page_country: 'HU' });
  manager.addCommonVariable('visitor_type', 'prepaid');
  manager.trackView({ screen_name: 'Dashboard' });
  expect(tealium.trackView).not.toHaveBeenCalled();

  setUpTagManager();
  manager.trackView({ event_name: 'OnClick' });
  expect(jest.mocked(tealium.trackView).mock.calls).toMatchObject([
    ['OnClick', { event_name: 'OnClick', ...page }],
    ['Dashboard', { screen_name: 'Dashboard', visitor_type: 'prepaid', ...page }],
    [null, { event_name: 'OnClick', visitor_type: 'prepaid', ...page }],
  ]);
});

test('reports a failing provider once, and still calls the others', () => {
  const broken = () => {
    throw new Error('no service for 40722000111');
  };
  jest.spyOn(console, 'error').mockReturnValue();
  const healthy = { trackEvent: jest.fn(), trackView: jest.fn() };
  manager.init([{ trackEvent: broken, trackView: broken }, healthy], {});
  manager.trackEvent({ event_name: 'a' });
  manager.trackEvent({ event_name: 'b' });
  expect(healthy.trackEvent).toHaveBeenCalledTimes(2);
  expect(crashService.recordError).toHaveBeenCalledTimes(1);
  expect(crashService.recordError).toHaveBeenCalledWith('Error', 'no service for …', expect.any(String));
});

test.each([
  [
    'a complete survey',
    { survey_notification_title: 'Sondaj', message: 'Un minut?', survey_url: 'https://s' },
    'https://s',
  ],
  ['a survey without a message', { survey_notification_title: 'Sondaj', message: '', survey_url: 'https://s' }, ''],
])('stores the address of a survey only if it is complete: %s', (_, command, address) => {
  survey.address = '';
  setUpTagManager();
  const [name, , receive] = jest.mocked(onRemoteCommand).mock.lastCall ?? [];
  expect(name).toBe('tnps');
  receive?.(command);
  expect(survey.address).toBe(address);
});
