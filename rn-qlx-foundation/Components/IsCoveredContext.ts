import { createContext } from 'react';

/** True while something else, mostly another screen as the navigator tells, lies over what this part belongs to. */
export const IsCoveredContext = createContext(false);
