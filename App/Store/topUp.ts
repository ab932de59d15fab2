import { none, slice } from './slice';

export const INITIAL_STATE = {
  /** The tab on which the top-up dashboard opens: 0 cost control, 1 options, 2 history, 3 services. */
  customScene: null as number | null,
  /** The body of the top-up sheet. */
  modalContent: 'topUpData',
  isModalVisible: false,
};

export const {
  Types: TopUpTypes,
  Actions: TopUpActions,
  Selectors: TopUpSelectors,
  reducer: topUpReducer,
} = slice('topUp', INITIAL_STATE, (on) => ({
  setCustomScene: on(
    (index: number) => ({ index }),
    (_, { index }) => ({ customScene: index }),
  ),
  setModalContent: on(
    (content: string) => ({ content }),
    (_, { content }) => ({ modalContent: content }),
  ),
  showTopUpModal: on(
    (status: boolean) => ({ status }),
    (_, { status }) => ({ isModalVisible: status }),
  ),
  getPrePaymentHistoryAttempt: on(none),
}));
