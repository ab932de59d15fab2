/** Where a server of the settings is found: on a phone, at the address itself. */
export const resolveServerUrl = (address: string): string => address;
