import { runSafely } from './runSafely';

/** Variables of a page view or a tap, named as in `TAGGING_CONSTANTS.keys`. */
export type TagRecord = Record<string, unknown>;

export interface TaggingProvider {
  trackEvent(record: TagRecord): void;
  trackView(record: TagRecord): void;
}

let providers: TaggingProvider[] = [];
/** Sent with every record. Override the record's own variables of the same name. */
let commonVariables: TagRecord = {};
/** Calls made before `init`, in order. */
let pendingCalls: (() => void)[] | undefined = [];

function afterInit(call: () => void) {
  if (pendingCalls) pendingCalls.push(call);
  else call();
}

const send = (method: keyof TaggingProvider) => (record: TagRecord) =>
  afterInit(() => {
    const variables = Object.entries({ ...record, ...commonVariables }).filter(([, value]) => value !== undefined);
    for (const provider of providers) runSafely(() => provider[method](Object.fromEntries(variables)));
  });

const manager = {
  init(newProviders: TaggingProvider[], variables: TagRecord) {
    providers = newProviders;
    commonVariables = variables;
    const calls = pendingCalls ?? [];
    pendingCalls = undefined;
    for (const call of calls) call();
  },
  trackEvent: send('trackEvent'),
  trackView: send('trackView'),
  addCommonVariable: (name: string, value: unknown) =>
    afterInit(() => {
      commonVariables = { ...commonVariables, [name]: value };
    }),
  setCommonVariables: (variables: TagRecord) =>
    afterInit(() => {
      commonVariables = variables;
    }),
  getCommonVariables: () => commonVariables,
  getProviders: () => providers,
};

/**
 * Sends each record to all providers. If one fails, the error is reported, and the others and the caller aren't
 * affected.
 */
export const TaggingManager = { sharedInstance: () => manager };
