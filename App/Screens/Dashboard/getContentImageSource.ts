import { Images } from '../../Theme/Images';

/** Keys of `Images` that contain further images instead of a source. */
const GROUPS = ['TopUp', 'PrepaidRegistration', 'Roaming'];

/** Returns the source of an image that the operator's content refers to by URL or by its key in `Images`. */
export function getContentImageSource(name = '') {
  if (name.includes('http')) return name;
  return Object.hasOwn(Images, name) && !GROUPS.includes(name) ? Images[name as 'eShop'] : undefined;
}
