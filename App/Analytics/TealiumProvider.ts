import { sendHostEvent } from '../Platform/hostEvents';
import { onRemoteCommand, type RemoteCommand, tealium } from '../Platform/tealium';
import { runSafely } from './runSafely';
import { survey } from './survey';
import type { TaggingProvider, TagRecord } from './TaggingManager';

function offerSurvey({ survey_notification_title, message, survey_url }: RemoteCommand) {
  if (!survey_notification_title || !message || !survey_url) return;
  survey.address = survey_url;
  const surveyEvent = { surveyTitle: survey_notification_title, surveyMessage: message, surveyUrl: survey_url };
  runSafely(() => sendHostEvent('tnps-native', surveyEvent));
}

const sendView = (name: unknown, record: TagRecord) =>
  tealium.trackView(typeof name === 'string' ? name : null, record);

/** Sends both taps and page views to the tag-management service as views. */
export class TealiumProvider implements TaggingProvider {
  setup({ account, profile, environment }: { account: string; profile: string; environment: string }) {
    tealium.initialize(account, profile, environment);
    onRemoteCommand('tnps', 'Survey Remote Command', offerSurvey);
  }
  trackEvent(record: TagRecord) {
    sendView(record.event_name, record);
  }
  trackView(record: TagRecord) {
    sendView(record.screen_name, record);
  }
}
