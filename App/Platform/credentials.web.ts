/** The sandbox identifies each simulated phone by a cookie. */
export const sendsCookies = true;
