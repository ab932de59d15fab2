import { PAGE_ORIGINS } from './sandbox.web';

/** The settings of `npm start` contain these addresses. The sandbox's real ports depend on the app's port. */
const SANDBOX: Record<string, string> = {
  'http://operator.localhost': PAGE_ORIGINS.operator,
  'http://strangers.localhost': PAGE_ORIGINS.strangers,
};

export const resolveServerUrl = (address: string): string => SANDBOX[address] ?? address;
