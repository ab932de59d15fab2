/** Whether the back end is sent cookies. It isn't: tokens travel in headers. */
export const sendsCookies: boolean = false;
