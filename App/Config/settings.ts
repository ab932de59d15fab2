import { resolveServerUrl } from '../Platform/resolveServerUrl';

/**
 * Deployment settings, fixed at build time. Listed one by one, because the bundler only replaces `process.env.NAME`
 * where the name is written out.
 */
const environment = {
  EXPO_PUBLIC_SSO_ORIGIN: process.env.EXPO_PUBLIC_SSO_ORIGIN,
  EXPO_PUBLIC_GATEWAY_ORIGIN: process.env.EXPO_PUBLIC_GATEWAY_ORIGIN,
  EXPO_PUBLIC_IDENTITY_PROVIDER_ORIGIN: process.env.EXPO_PUBLIC_IDENTITY_PROVIDER_ORIGIN,
  EXPO_PUBLIC_NETWORK_IDENTITY_ORIGIN: process.env.EXPO_PUBLIC_NETWORK_IDENTITY_ORIGIN,
  EXPO_PUBLIC_CONTENT_ORIGIN: process.env.EXPO_PUBLIC_CONTENT_ORIGIN,
  EXPO_PUBLIC_PRODUCT_PICTURES_ORIGIN: process.env.EXPO_PUBLIC_PRODUCT_PICTURES_ORIGIN,
  EXPO_PUBLIC_WEB_SITE_ORIGIN: process.env.EXPO_PUBLIC_WEB_SITE_ORIGIN,
  EXPO_PUBLIC_LOYALTY_ORIGIN: process.env.EXPO_PUBLIC_LOYALTY_ORIGIN,
  EXPO_PUBLIC_PRIME_ORIGIN: process.env.EXPO_PUBLIC_PRIME_ORIGIN,
  EXPO_PUBLIC_PRIME_CLIENT_ID: process.env.EXPO_PUBLIC_PRIME_CLIENT_ID,
  EXPO_PUBLIC_APIX_ORIGIN: process.env.EXPO_PUBLIC_APIX_ORIGIN,
  EXPO_PUBLIC_APIX_CLIENT_ID: process.env.EXPO_PUBLIC_APIX_CLIENT_ID,
  EXPO_PUBLIC_APIX_CLIENT_SECRET: process.env.EXPO_PUBLIC_APIX_CLIENT_SECRET,
  EXPO_PUBLIC_ASSISTANT_ORIGIN: process.env.EXPO_PUBLIC_ASSISTANT_ORIGIN,
  EXPO_PUBLIC_CONTENT_PLATFORM_ORIGIN: process.env.EXPO_PUBLIC_CONTENT_PLATFORM_ORIGIN,
  EXPO_PUBLIC_APP_STORE_HOST: process.env.EXPO_PUBLIC_APP_STORE_HOST,
  EXPO_PUBLIC_TV_APP_PACKAGE: process.env.EXPO_PUBLIC_TV_APP_PACKAGE,
  EXPO_PUBLIC_TV_APP_STORE_ID: process.env.EXPO_PUBLIC_TV_APP_STORE_ID,
  EXPO_PUBLIC_TV_DEFAULT_PIN: process.env.EXPO_PUBLIC_TV_DEFAULT_PIN,
  EXPO_PUBLIC_NATIONAL_SITE_ORIGIN: process.env.EXPO_PUBLIC_NATIONAL_SITE_ORIGIN,
  EXPO_PUBLIC_GROUP_SITE_ORIGIN: process.env.EXPO_PUBLIC_GROUP_SITE_ORIGIN,
};
export type Setting = keyof typeof environment;

/** The app doesn't start if a setting is missing. */
export const missingSettings = (Object.keys(environment) as Setting[]).filter((name) => !environment[name]);

export const getSetting = (name: Setting): string => environment[name] ?? '';
export const getServerUrl = (name: Setting): string => resolveServerUrl(getSetting(name));
