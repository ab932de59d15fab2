/** Whether requests include cookies. On phones they don't, because the tokens are sent in headers. */
export const sendsCookies: boolean = false;
