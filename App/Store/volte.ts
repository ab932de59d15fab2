import { anything, boolean, type Infer, optional, record, type Schema } from './tools/schema';
import { noPayload, slice } from './tools/slice';

/**
 * Settings, keyed by condition. Null or missing if there are none. They are returned unchanged, because all of them are
 * sent back. An invalid one rejects the response.
 */
const settings =
  <T>(schema: Schema<T>): Schema<Record<string, T | null>> =>
  (value, path) => {
    const entries = Object.entries(record({})(value ?? {}, path));
    for (const [key, entry] of entries) if (entry !== null) schema(entry, `${path}.${key}`);
    return (value ?? {}) as Record<string, T | null>;
  };

/** `target` is the number that calls are forwarded to, normally a string. */
const diversions = settings(record({ audio: optional(record({ enabled: optional(boolean), target: anything })) }));
const barrings = settings(record({ audio: optional(record({ enabled: optional(boolean) })) }));
export type Diversions = Infer<typeof diversions>;
export type Barrings = Infer<typeof barrings>;

export const diversionResponse = record({ diversion: diversions });
/** Empty for a line without barrings. */
export const barringResponse: Schema<{ barrings: Barrings }> = (value, path) => record({ barrings })(value ?? {}, path);
type DiversionResponse = Infer<typeof diversionResponse>;
type BarringResponse = Infer<typeof barringResponse>;

export interface CallServices {
  diversion: Diversions | null;
  barringOutgoing: Barrings | null;
  barringIncoming: Barrings | null;
}
type SettingName = keyof CallServices;
const UNKNOWN_SETTINGS: CallServices = { diversion: null, barringOutgoing: null, barringIncoming: null };

export const INITIAL_STATE = {
  showVolte: true,
  /** Last known settings of the network. */
  ...UNKNOWN_SETTINGS,
  /** Changes that haven't got a response yet. */
  sent: UNKNOWN_SETTINGS,
  /** Settings with a running request. */
  open: [] as SettingName[],
  /** Shared by all settings; the first response resets it. */
  loading: false,
};
type State = typeof INITIAL_STATE;

const startRequest = (setting: SettingName) => (state: State) => ({ loading: true, open: [...state.open, setting] });
/** Also removes the change that was sent. If it was rejected, the last known setting applies again. */
const endRequest = (setting: SettingName) => (state: State) => ({
  loading: false,
  open: state.open.filter((openSetting) => openSetting !== setting),
  sent: { ...state.sent, [setting]: null },
});
/** Removes the setting, because its current value is unknown after an error. */
const clearSetting = (setting: SettingName) => (state: State) => ({ ...endRequest(setting)(state), [setting]: null });
const handleSaveError =
  (setting: SettingName) =>
  (state: State, { error }: { error: { isOutcomeUnknown?: boolean } }) =>
    (error.isOutcomeUnknown ? clearSetting : endRequest)(setting)(state);
const getSetting = (response: DiversionResponse | BarringResponse) =>
  'diversion' in response ? response.diversion : response.barrings;
const startSave =
  (setting: SettingName) =>
  (state: State, { data }: { data: DiversionResponse | BarringResponse }) => ({
    ...startRequest(setting)(state),
    sent: { ...state.sent, [setting]: getSetting(data) },
  });
const storeSetting = (
  setting: SettingName,
  state: State,
  response: DiversionResponse | BarringResponse,
): Partial<State> => ({
  ...endRequest(setting)(state),
  [setting]: getSetting(response),
});
const handleLoaded =
  (setting: SettingName) =>
  (state: State, { payload }: { payload: DiversionResponse | BarringResponse }) =>
    storeSetting(setting, state, payload);
const handleSaved =
  (setting: SettingName) =>
  (state: State, { data }: { data: DiversionResponse | BarringResponse }) =>
    storeSetting(setting, state, data);

const toErrorPayload = (error: { isOutcomeUnknown?: boolean }) => ({ error });
const toDiversionPayload = (payload: DiversionResponse) => ({ payload });
const toDiversionRequest = (data: DiversionResponse) => ({ data });
const toSavedDiversion = (payload: unknown, data: DiversionResponse) => ({ payload, data });
const toBarringsPayload = (payload: BarringResponse) => ({ payload });
const toBarringsRequest = (data: BarringResponse) => ({ data });
const toSavedBarrings = (payload: unknown, data: BarringResponse) => ({ payload, data });

export const {
  Types: VolteTypes,
  Actions: VolteActions,
  Selectors,
  reducer: volteReducer,
} = slice('volte', INITIAL_STATE, (on) => ({
  getVolteAttempt: on(noPayload),
  getVolteError: on(noPayload),
  setShowVolte: on(
    (showVolte: boolean) => ({ showVolte }),
    (_, { showVolte }) => ({ showVolte }),
  ),

  getVolteDiversionAttempt: on(noPayload, startRequest('diversion')),
  getVolteDiversionSuccess: on(toDiversionPayload, handleLoaded('diversion')),
  getVolteDiversionError: on(toErrorPayload, clearSetting('diversion')),
  setVolteDiversionAttempt: on(toDiversionRequest, startSave('diversion')),
  setVolteDiversionSuccess: on(toSavedDiversion, handleSaved('diversion')),
  setVolteDiversionError: on(toErrorPayload, handleSaveError('diversion')),

  getVolteBarringOutgoingAttempt: on(noPayload, startRequest('barringOutgoing')),
  getVolteBarringOutgoingSuccess: on(toBarringsPayload, handleLoaded('barringOutgoing')),
  getVolteBarringOutgoingError: on(toErrorPayload, clearSetting('barringOutgoing')),
  setVolteBarringOutgoingAttempt: on(toBarringsRequest, startSave('barringOutgoing')),
  setVolteBarringOutgoingSuccess: on(toSavedBarrings, handleSaved('barringOutgoing')),
  setVolteBarringOutgoingError: on(toErrorPayload, handleSaveError('barringOutgoing')),

  getVolteBarringIncomingAttempt: on(noPayload, startRequest('barringIncoming')),
  getVolteBarringIncomingSuccess: on(toBarringsPayload, handleLoaded('barringIncoming')),
  getVolteBarringIncomingError: on(toErrorPayload, clearSetting('barringIncoming')),
  setVolteBarringIncomingAttempt: on(toBarringsRequest, startSave('barringIncoming')),
  setVolteBarringIncomingSuccess: on(toSavedBarrings, handleSaved('barringIncoming')),
  setVolteBarringIncomingError: on(toErrorPayload, handleSaveError('barringIncoming')),
}));

/** Used only by the operator's other apps. */
export const VolteSelectors = {
  ...Selectors,
  selectVolteDiversion: Selectors.selectDiversion,
  selectBaringOutgoing: Selectors.selectBarringOutgoing,
  selectBaringIncoming: Selectors.selectBarringIncoming,
};
