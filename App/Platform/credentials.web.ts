/** The sandbox tells one phone from another by a cookie. */
export const sendsCookies = true;
