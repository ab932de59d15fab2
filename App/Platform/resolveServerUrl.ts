/** On phones, the settings contain the real addresses. In browsers, the sandbox's addresses depend on its port. */
export const resolveServerUrl = (address: string): string => address;
