import { runSafely } from './runSafely';

/** What is told of one view or one press, by the names of `TAGGING_CONSTANTS.keys`. */
export type TagRecord = Record<string, unknown>;

export interface TaggingProvider {
  trackEvent(record: TagRecord): void;
  trackView(record: TagRecord): void;
}

let providers: TaggingProvider[] = [];
/** Sent with every record, in place of a field of the same name. */
let commonVariables: TagRecord = {};
/** What was asked before `init`, in its order. */
let pendingCalls: (() => void)[] | undefined = [];

function afterInit(call: () => void) {
  if (pendingCalls) pendingCalls.push(call);
  else call();
}

const send = (kind: keyof TaggingProvider) => (record: TagRecord) =>
  afterInit(() => {
    const variables = Object.entries({ ...record, ...commonVariables }).filter(([, value]) => value !== undefined);
    for (const provider of providers) runSafely(() => provider[kind](Object.fromEntries(variables)));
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

/** Hands each record to all providers. One that fails is reported; neither the others nor the caller notice. */
export const TaggingManager = { sharedInstance: () => manager };
