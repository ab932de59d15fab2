import { PAGE_ORIGINS } from './sandbox.web';

/** The settings of `npm start` name the sandbox's servers; their ports follow the one of the app. */
const SANDBOX: Record<string, string> = {
  'http://operator.localhost': PAGE_ORIGINS.operator,
  'http://strangers.localhost': PAGE_ORIGINS.strangers,
};

export const resolveServerUrl = (address: string): string => SANDBOX[address] ?? address;
