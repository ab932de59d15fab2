import { applyMiddleware, legacy_createStore } from 'redux';
import { createActionLog } from '../Platform/actionLog';
import { rootSaga } from '../Sagas/rootSaga';
import { createWorkerMiddleware, takenActions } from '../Sagas/tools/workers';
import { persistRoot } from '../Store/persistence';
import { reducers } from '../Store/reducers';
import { setStore } from '../Store/store';

export function createStore() {
  const sagaMiddleware = createWorkerMiddleware();
  const actionLog = __DEV__ && createActionLog(takenActions);
  const enhancer = applyMiddleware(sagaMiddleware, ...(actionLog ? [actionLog] : []));
  const store = legacy_createStore(persistRoot(reducers), undefined, enhancer);
  setStore(store);
  sagaMiddleware.run(rootSaga);
  return store;
}
