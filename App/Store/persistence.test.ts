import { waitFor } from '@testing-library/react-native';
import { persistStore } from 'redux-persist';
import { createStore } from './createStore';
import { secureStorage } from './secureStorage';

jest.mock('../Platform/recordCipher', () => ({
  encryptText: async (text: string) => text,
  decryptText: async (text: string) => text,
}));

const write = (key: string, slices: Record<string, unknown>) =>
  secureStorage.setItem(
    `persist:${key}`,
    JSON.stringify(Object.fromEntries(Object.entries(slices).map(([name, value]) => [name, JSON.stringify(value)]))),
  );

async function restart() {
  const store = createStore();
  persistStore(store);
  await waitFor(() => expect(store.getState()).toMatchObject({ _persist: { rehydrated: true } }));
  return store.getState();
}

test('an older record is completed with the fields of today, and no request runs for ever', async () => {
  await write('newAuth', {
    billing: { loadingCurrentBill: true, currentBillSuccess: { zeroBill: true } },
    app: { hideSplash: true },
  });
  const { billing, app } = await restart();
  expect(billing).toEqual({
    loadingCurrentBill: false,
    currentBillSuccess: { zeroBill: true },
    currentBillError: null,
  });
  expect(app.hideSplash).toBe(false);
});
