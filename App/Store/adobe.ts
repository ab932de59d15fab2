import { slice } from './slice';

type TextFields<Part extends string> = Partial<Record<Part, string>>;

/** An offer of the host's campaign service. Every value is a text; "show" switches something on. */
export interface CampaignOffer
  extends TextFields<`button${1 | 2}${'display' | 'label' | 'type' | 'urltype' | 'action'}`>,
    TextFields<'bannerimage' | 'bannerredirecturl' | 'bannerredirecturltype'> {
  title?: string;
  content?: string;
  /** "show": the offer can be closed by a cross. */
  Xbutton?: string;
  /** Without it the offer isn't shown. */
  elementID?: string;
  /** How often it may be shown within so many minutes. */
  recurrence?: string;
  recurrenceTTL?: string;
  /** Seconds before it shows. */
  timetodisplay?: string;
}

/** How often the campaign offer was shown; it outlives the run, so that its limit does too. */
export const INITIAL_STATE = {
  counter: 1,
  /** The start of the time within which showings are counted. */
  TTL: new Date().toISOString(),
};

const MINUTE_MS = 60_000;

/** The count with one more showing; nothing when the offer has been shown often enough. */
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
