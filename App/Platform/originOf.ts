/** Where a server of the settings is found: on a phone, at the address itself. */
export const originOf = (address: string): string => address;
