import { Images } from '../../Theme/Images';

/** Two of the keys hold pictures of their own. */
const GROUPS = ['TopUp', 'Roaming'];

/** A picture that the operator's content names: by its address, or by its key among the app's own. */
export function getContentImageSource(name = '') {
  if (name.includes('http')) return name;
  return Object.hasOwn(Images, name) && !GROUPS.includes(name) ? Images[name as 'eShop'] : undefined;
}
