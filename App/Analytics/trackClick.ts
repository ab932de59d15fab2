import { runSafely } from './runSafely';
import { TaggingManager, type TagRecord } from './TaggingManager';

interface ClickContext {
  journey_type: string;
  page_name: string;
  page_section: string;
  [variable: string]: unknown;
}

export const trackRecord = (record: TagRecord) => runSafely(() => TaggingManager.sharedInstance().trackView(record));

export const trackClick = (category: string, label: string, context: ClickContext) =>
  trackRecord({
    event_name: 'OnClick',
    event_action: 'OnClick',
    event_category: category,
    event_label: label,
    ...context,
  });
