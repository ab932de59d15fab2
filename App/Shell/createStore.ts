import { applyMiddleware, legacy_createStore } from 'redux';
import createSagaMiddleware from 'redux-saga';
import { rootSaga } from '../Sagas/rootSaga';
import { persistRoot } from '../Store/persistence';
import { reducers } from '../Store/reducers';
import { setStore } from '../Store/store';

export function createStore() {
  const saga = createSagaMiddleware();
  const store = legacy_createStore(persistRoot(reducers), undefined, applyMiddleware(saga));
  setStore(store);
  saga.run(rootSaga);
  return store;
}
