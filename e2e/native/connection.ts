import type { Modules } from './modules.ts';

type ConnectionType = 'unknown' | 'none' | 'wifi' | 'cellular';

/** How long a phone needs to report its connection after a start, or iOS after a return to the app. */
const REPORT_DELAY_MS = 250;

/** Simulates how the phone reports its connection. Requests succeed regardless of it. */
export function createConnection(isIOS: boolean, emit: (event: string, state: object) => void) {
  let type: ConnectionType = isIOS ? 'wifi' : 'unknown';
  const getState = () => {
    const isConnected = type === 'wifi' || type === 'cellular';
    return { type, isConnected, details: {}, ...(!isIOS && { isInternetReachable: isConnected }) };
  };
  let nextReport: NodeJS.Timeout | undefined;
  function set(newType: ConnectionType) {
    clearTimeout(nextReport);
    type = newType;
    emit('netInfo.networkStatusDidChange', getState());
  }
  const setLater = (newType: ConnectionType) => {
    nextReport = setTimeout(set, REPORT_DELAY_MS, newType);
  };
  const modules: Modules = {
    RNCNetInfo: {
      getCurrentState: async () => getState(),
      addListener: () => type === 'unknown' && setLater('wifi'),
    },
  };
  return {
    modules,
    /** Changes the connection and reports it to the app. */
    set,
    /** The user returns from another app. iOS then often reports that there is no connection, and soon corrects it. */
    handleReturn() {
      if (!isIOS || type === 'none') return;
      const previousType = type;
      set('none');
      setLater(previousType);
    },
    /** Changes the connection, but the app misses the event. */
    setSilently(newType: ConnectionType) {
      type = newType;
    },
  };
}
