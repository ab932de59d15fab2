import { AppState } from 'react-native';
import { onAppStateChange } from './appState';

/** Rejects with this message if the promise takes longer than `timeoutMs`. */
export async function withTimeout<T>(promise: T | Promise<T>, timeoutMs: number, message = 'Timed out'): Promise<T> {
  let timer: ReturnType<typeof setTimeout> | undefined;
  const timeout = new Promise<never>((_, reject) => {
    timer = setTimeout(() => reject(new Error(message)), timeoutMs);
  });
  try {
    return await Promise.race([promise, timeout]);
  } finally {
    clearTimeout(timer);
  }
}

/**
 * Like `withTimeout`, but only counts the time since the app was last covered, for example by the system's question that
 * the promise waits for.
 */
export async function withTimeoutWhileActive<T>(promise: Promise<T>, timeoutMs: number): Promise<T> {
  let timer: ReturnType<typeof setTimeout> | undefined;
  let stopListening = () => {};
  const timeout = new Promise<never>((_, reject) => {
    const restart = () => {
      clearTimeout(timer);
      const isCovered = AppState.currentState === 'inactive' || AppState.currentState === 'background';
      if (!isCovered) timer = setTimeout(() => reject(new Error('Timed out')), timeoutMs);
    };
    stopListening = onAppStateChange(restart);
    restart();
  });
  try {
    return await Promise.race([promise, timeout]);
  } finally {
    stopListening();
    clearTimeout(timer);
  }
}
