import { quietly } from './quietly';
import { TaggingManager, type TagRecord } from './TaggingManager';

/** Where in the app something was pressed. */
interface Place {
  journey_type: string;
  page_name: string;
  page_section: string;
  /** What the press is about, such as a product. */
  [variable: string]: unknown;
}

export const tell = (record: TagRecord) => quietly(() => TaggingManager.sharedInstance().trackView(record));

export const press = (category: string, label: string, place: Place) =>
  tell({ event_name: 'OnClick', event_action: 'OnClick', event_category: category, event_label: label, ...place });
