import { appConfig } from '../../Config/appConfig';
import { readLocale } from '../../Platform/otherApps';
import { IS_IOS_DEVICE } from '../../Theme/device';
import { openLink } from './openLink';

/** Returns the country for App Store links, such as "ro". Without a country, the store detects it. */
export function getDeviceRegion() {
  const region = /_([a-z]{2})/i.exec(readLocale())?.[1];
  return region?.toLowerCase();
}

export function openApp(url: string) {
  openLink(url);
}

export function openInStore(_appSchema?: string, appId?: string, packageInfo?: string) {
  const country = getDeviceRegion();
  const shelf = `${appConfig.app_store_host}${country ? `/${country}` : ''}`;
  openLink(IS_IOS_DEVICE ? `itms-apps://${shelf}/app/id${appId}?mt=8` : `market://details?id=${packageInfo}`);
}
