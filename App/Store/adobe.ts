import { slice } from './tools/slice';

type TextFields<Part extends string> = Partial<Record<Part, string>>;

/** An offer from the host's campaign service. All values are strings; "show" turns an element on. */
export interface CampaignOffer
  extends TextFields<`button${1 | 2}${'display' | 'label' | 'type' | 'urltype' | 'action'}`>,
    TextFields<'bannerimage' | 'bannerredirecturl' | 'bannerredirecturltype'> {
  title?: string;
  content?: string;
  /** "show" adds a close button. */
  Xbutton?: string;
  /** Required: without it, the offer isn't shown. */
  elementID?: string;
  /** How often the offer may be shown within `recurrenceTTL` minutes. */
  recurrence?: string;
  recurrenceTTL?: string;
  /** Delay before the offer is shown, in seconds. */
  timetodisplay?: string;
}

/** Counts how often the campaign offer was shown. Persisted, so that the limit also applies after a restart. */
export const INITIAL_STATE = {
  counter: 1,
  /** Start of the current period. */
  TTL: new Date().toISOString(),
};

const MINUTE_MS = 60_000;

/** Returns the count with one more showing, or undefined if the offer must not be shown. */
export function countShowing(
  { elementID, recurrence, recurrenceTTL = '' }: CampaignOffer,
  { counter, TTL }: typeof INITIAL_STATE,
  now: Date,
): typeof INITIAL_STATE | undefined {
  if (!elementID || !recurrence) return undefined;
  const end = new Date(TTL).getTime() + Number.parseInt(recurrenceTTL, 10) * MINUTE_MS;
  const minutesSince = Math.trunc((now.getTime() - end) / MINUTE_MS);
  if (minutesSince > 0) return { counter: 1, TTL: now.toISOString() };
  return counter >= Number.parseInt(recurrence, 10) ? undefined : { counter: counter + 1, TTL };
}

export const { Actions: AdobeActions, reducer: adobeReducer } = slice('adobe', INITIAL_STATE, (on) => ({
  saveCounter: on(
    (counter: number) => ({ counter }),
    (_, { counter }) => ({ counter }),
  ),
  saveTTL: on(
    (TTL: string) => ({ TTL }),
    (_, action) => ({ TTL: action.TTL }),
  ),
}));
