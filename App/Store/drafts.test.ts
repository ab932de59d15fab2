import { createStore } from '../Shell/createStore';
import { AuthActions } from './auth';
import { DraftActions } from './drafts';

const FORM = { firstName: 'Ana', cnp: '2800101221144', idSeries: 'RX', idNumber: '123456' };

test('a form is found as it was left, but for what only its owner should know', () => {
  const { dispatch, getState } = createStore();
  dispatch(DraftActions.keepDraft('buyer', FORM));
  expect(getState().drafts.buyer).toEqual({ firstName: 'Ana' });
});

test('a form that was sent is no draft, though it goes after the screen that says so', () => {
  const { dispatch, getState } = createStore();
  dispatch(DraftActions.dropDraft('repair', FORM));
  dispatch(DraftActions.keepDraft('repair', FORM));
  expect(getState().drafts.repair).toEqual({});
  dispatch(DraftActions.keepDraft('repair', { ...FORM }));
  expect(getState().drafts.repair).not.toEqual({});
});

test('a form that closes after its customer has gone leaves nothing to the next', () => {
  const { dispatch, getState } = createStore();
  dispatch(DraftActions.keepDraft('repair', FORM));
  dispatch(AuthActions.userLogoutSuccess());
  dispatch(DraftActions.keepDraft('delivery', FORM));
  expect(getState().drafts).toMatchObject({ delivery: {}, repair: {} });
  expect(JSON.stringify(getState().drafts)).not.toContain('Ana');
});
