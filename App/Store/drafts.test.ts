import { createStore } from '../Shell/createStore';
import { AuthActions } from './auth';
import { DraftActions } from './drafts';

const FORM = { firstName: 'Ana', cnp: '2800101221144', idSeries: 'RX', idNumber: '123456' };

test('saves what the user typed, except sensitive fields', () => {
  const { dispatch, getState } = createStore();
  dispatch(DraftActions.keepDraft('buyer', FORM));
  expect(getState().drafts.buyer).toEqual({ firstName: 'Ana' });
});

test('saves no draft of a sent form, even if it was opened again and closes later', () => {
  const { dispatch, getState } = createStore();
  dispatch(DraftActions.dropDraft('repair', FORM));
  dispatch(DraftActions.keepDraft('repair', { ...FORM }));
  expect(getState().drafts.repair).toEqual({});
  dispatch(DraftActions.keepDraft('repair', { ...FORM, firstName: 'Ion' }));
  expect(getState().drafts.repair).toEqual({ firstName: 'Ion' });
});

test('saves no draft if the form closes after the log-out', () => {
  const { dispatch, getState } = createStore();
  dispatch(DraftActions.keepDraft('repair', FORM));
  dispatch(AuthActions.userLogoutSuccess());
  dispatch(DraftActions.keepDraft('delivery', FORM));
  expect(getState().drafts).toMatchObject({ delivery: {}, repair: {} });
  expect(JSON.stringify(getState().drafts)).not.toContain('Ana');
});
