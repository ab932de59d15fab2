/*
 * Wraps its children in a Redux `Provider`, with a store made on mount and kept.
 */
import { type PropsWithChildren, useState } from 'react';
import { Provider } from 'react-redux';
import { createStore } from '../../App/Shell/createStore';

export function WithStore({ children }: PropsWithChildren) {
  const [store] = useState(createStore);
  return <Provider store={store}>{children}</Provider>;
}
