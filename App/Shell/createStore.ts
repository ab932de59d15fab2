import { applyMiddleware, legacy_createStore } from 'redux';
import { rootSaga } from '../Sagas/rootSaga';
import { createWorkerMiddleware } from '../Sagas/tools/workers';
import { persistRoot } from '../Store/persistence';
import { reducers } from '../Store/reducers';
import { setStore } from '../Store/store';

export function createStore() {
  const sagaMiddleware = createWorkerMiddleware();
  const store = legacy_createStore(persistRoot(reducers), undefined, applyMiddleware(sagaMiddleware));
  setStore(store);
  sagaMiddleware.run(rootSaga);
  return store;
}
