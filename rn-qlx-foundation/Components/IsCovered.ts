import { createContext } from 'react';

/** True while another screen lies over the one that this part belongs to. The navigator tells it. */
export const IsCovered = createContext(false);
