import { applyMiddleware, legacy_createStore } from 'redux';
import createSagaMiddleware from 'redux-saga';
import { rootSaga } from '../Sagas/rootSaga';
import { persistRoot } from '../Store/persistence';
import { reducers } from '../Store/reducers';
import { setStore } from '../Store/store';

export function createStore() {
  const sagaMiddleware = createSagaMiddleware();
  const store = legacy_createStore(persistRoot(reducers), undefined, applyMiddleware(sagaMiddleware));
  setStore(store);
  sagaMiddleware.run(rootSaga);
  return store;
}
