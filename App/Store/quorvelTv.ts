import { amount, anything, type Infer, listOrEmpty, numericAmount, optional, record, text } from './tools/schema';
import { noPayload, slice } from './tools/slice';

/** Identifies the customer in the TV service, by a phone number or a service ID. */
export const qtvIdentity = record({
  /** "MSISDN", "TVPM", "Cable TV Service ID" or "QTV Service ID". */
  PrimaryResourceType: optional(text),
  PrimaryResourceValue: optional(text),
  qtvUserRole: optional(text),
});
export type QtvIdentity = Infer<typeof qtvIdentity>;

const device = record({ udid: text, name: optional(text), activatedOn: optional(amount) });
export type QtvDevice = Infer<typeof device>;
const deviceFamily = record({ name: optional(text), devices: listOrEmpty(device) });
export type QtvDeviceFamily = Infer<typeof deviceFamily>;

export const qtvDeviceList = record({
  deviceFamilies: listOrEmpty(deviceFamily),
  externalId: anything,
  masterUser_id: anything,
  defaultUser_id: anything,
  deleteRestricted: anything,
});
type QtvDeviceList = Infer<typeof qtvDeviceList>;

export const qtvOffer = record({
  offerName: text,
  /** In euro per month. */
  offerPrice: numericAmount,
  offerShortDescription: optional(text),
  operation: anything,
  applyCharge: anything,
  promoId: anything,
  msgId: anything,
});
export type QtvOffer = Infer<typeof qtvOffer>;

/** Payment log keys for removing a device, and for buying an option. */
export const tvDeviceKey = (udid: string) => `device ${udid}`;
export const tvOptionKey = ({ offerName }: Pick<QtvOffer, 'offerName'>, msisdn = '') => `TV ${offerName} ${msisdn}`;

/** Content of the sheet on the TV screens. Empty when it is closed. */
export type QtvModalContent =
  | 'selector'
  | 'qtvListError'
  | 'editDevice'
  | 'resetPin'
  | 'resetPinSuccess'
  | 'resetPinError'
  | 'renameDeviceError'
  | 'deleteDeviceError'
  | 'activateOffer'
  | 'activateOfferSuccess'
  | 'activateOfferError'
  | '';

export interface DeviceRename {
  deviceName: string;
  externalId: unknown;
  udid: string;
}
export interface DeviceDeletion {
  masterUserId: unknown;
  udid: string;
}
interface ServerError {
  code?: string;
  /** Set if there was no response, so that the change may have been made. */
  isOutcomeUnknown?: boolean;
  status?: number;
  /** Set if the response didn't come from the service. */
  isDown?: boolean;
}
/**
 * Whether the service has rejected the request because the customer has no TV. After a 401, only the session is missing.
 */
const hasNoTv = ({ status = 500, code, isDown }: ServerError) =>
  !isDown && (status === 200 || (code !== undefined && status < 500 && status !== 401));

export const INITIAL_STATE = {
  /** Shows a loading indicator for the whole screen. */
  loading: false,
  /** Set while a device is renamed or the PIN is reset. */
  loadingModal: false,
  loadingModalDelete: false,
  qtvList: null as QtvIdentity[] | null,
  /** Whether the request failed, so that it is unknown whether the customer has TV. */
  hasListFailed: false,
  /** Devices of `selectedIdentity`. */
  devices: null as QtvDeviceList | null,
  /** Options that can be bought. Null if the request failed. */
  availableOffers: [] as QtvOffer[] | null,
  serverError: null as ServerError | null,
  /** Whether the last change got no response, so that it may have been made. */
  isOutcomeUnknown: false,
  isModalVisible: false,
  modalContent: null as QtvModalContent | null,
  selectedIdentity: null as QtvIdentity | null,
};
type State = typeof INITIAL_STATE;

const toSuccessPayload = (payload?: unknown) => ({ payload });
const toErrorPayload = (serverError: ServerError = {}) => ({ serverError });

/** Shows the result of a change in its sheet. */
const showResult =
  (modalContent: QtvModalContent, stateChanges: Partial<State>) =>
  (_: State, { serverError }: { payload?: unknown; serverError?: ServerError }) => ({
    ...stateChanges,
    modalContent,
    serverError: serverError ?? null,
    isOutcomeUnknown: serverError?.isOutcomeUnknown === true,
  });
const CLOSED = { isModalVisible: false, modalContent: '' as const, serverError: null };

export const {
  Types: QuorvelTvTypes,
  Actions: QuorvelTvActions,
  Selectors: QuorvelTvSelectors,
  reducer: quorvelTvReducer,
} = slice('quorvelTv', INITIAL_STATE, (on) => ({
  getQtvListAttempt: on(noPayload, { loading: true, hasListFailed: false }),
  getQtvListSuccess: on(
    (payload: QtvIdentity[]) => ({ payload }),
    (_, { payload }) => ({ loading: false, qtvList: payload, hasListFailed: false }),
  ),
  getQtvListError: on(toErrorPayload, (_, { serverError }) => ({
    loading: false,
    qtvList: null,
    ...(hasNoTv(serverError)
      ? { modalContent: 'qtvListError' as const, isModalVisible: true }
      : { hasListFailed: true }),
    serverError,
  })),

  getDevicesAttempt: on(noPayload, { loading: true }),
  getDevicesSuccess: on(
    (payload: QtvDeviceList) => ({ payload }),
    (_, { payload }) => ({ loading: false, devices: payload, serverError: null }),
  ),
  getDevicesError: on(toErrorPayload, (_, { serverError }) => ({ loading: false, devices: null, serverError })),

  renameDeviceAttempt: on((data: DeviceRename) => ({ data }), { loadingModal: true }),
  renameDeviceSuccess: on(toSuccessPayload, { ...CLOSED, loadingModal: false }),
  renameDeviceError: on(toErrorPayload, showResult('renameDeviceError', { loadingModal: false })),
  deleteDeviceAttempt: on((data: DeviceDeletion) => ({ data }), { loadingModalDelete: true }),
  deleteDeviceSuccess: on(toSuccessPayload, { ...CLOSED, loadingModalDelete: false }),
  deleteDeviceError: on(toErrorPayload, showResult('deleteDeviceError', { loadingModalDelete: false })),
  resetPinAttempt: on((defaultUserId: unknown) => ({ defaultUserId }), { loadingModal: true }),
  resetPinSuccess: on(toSuccessPayload, showResult('resetPinSuccess', { loadingModal: false })),
  resetPinError: on(toErrorPayload, showResult('resetPinError', { loadingModal: false })),

  getAvailableOffersAttempt: on(noPayload, { loading: true }),
  getAvailableOffersSuccess: on(
    (payload: QtvOffer[]) => ({ payload }),
    (_, { payload }) => ({ loading: false, availableOffers: payload, serverError: null }),
  ),
  getAvailableOffersError: on(toErrorPayload, (_, { serverError }) => ({
    loading: false,
    availableOffers: null,
    serverError,
  })),
  activateOfferAttempt: on((offer: QtvOffer) => ({ offer }), { loading: true }),
  activateOfferSuccess: on(toSuccessPayload, showResult('activateOfferSuccess', { loading: false })),
  activateOfferError: on(toErrorPayload, showResult('activateOfferError', { loading: false })),

  setModalContent: on(
    (modalContent: QtvModalContent) => ({ modalContent }),
    (_, { modalContent }) => ({ modalContent }),
    'SET_MODAL_CONTENT_QTV',
  ),
  /** Neither a closed sheet nor the next one waits for the outcome of the previous change. */
  toggleModalQtv: on(
    (isModalVisible: boolean) => ({ isModalVisible }),
    ({ loading, modalContent }, { isModalVisible }) => ({
      isModalVisible,
      loading: loading && (isModalVisible || modalContent !== 'activateOffer'),
      loadingModal: false,
      loadingModalDelete: false,
    }),
  ),
  setSelectedIdentityQtv: on(
    (identity: QtvIdentity) => ({ identity }),
    ({ selectedIdentity, devices }, { identity }) => ({
      selectedIdentity: identity,
      devices: identity === selectedIdentity ? devices : null, // they belong to the previous identity
      isModalVisible: false,
    }),
  ),
  /** Keeps the loading flags of changes that are still running. */
  setQtvInitialState: on(noPayload, ({ loadingModal, loadingModalDelete }) => ({
    ...INITIAL_STATE,
    loadingModal,
    loadingModalDelete,
  })),
  /** The screen with the options has closed. */
  resetAvailableOffers: on(noPayload, { loading: false, availableOffers: [] }),
}));
