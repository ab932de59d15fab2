import { createContext } from 'react';

/** Whether something covers this part of the app, usually another screen. */
export const IsCoveredContext = createContext(false);
