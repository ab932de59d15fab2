import { Platform } from 'react-native';

const isIOS = Platform.OS === 'ios';
const bold: { fontFamily: string; fontWeight: 'bold' | 'normal' } = isIOS
  ? { fontFamily: 'Quorvel Rg', fontWeight: 'bold' }
  : { fontFamily: 'Quorvel Rg Bold', fontWeight: 'normal' };

const type = {
  base: 'Avenir-Book',
  emphasis: 'HelveticaNeue-Italic',
  QLFont: isIOS ? 'Quorvel Rg' : 'QuorvelRg',
  QuorvelLt: isIOS ? 'Quorvel Lt' : 'QuorvelLt',
  /** Spread this into a text style. */
  bold,
};

const size = {
  h1: 38,
  h2: 34,
  h3: 30,
  h4: 26,
  h5: 20,
  h6: 19,
  input: 18,
  regular: 17,
  regularSmall: 16,
  medium: 14,
  small: 12,
  tiny: 8.5,
};

const style = {
  h1: { fontFamily: type.base, fontSize: size.h1 },
  h2: { fontWeight: 'bold' as const, fontSize: size.h2 },
  h3: { fontFamily: type.emphasis, fontSize: size.h3 },
  h4: { fontFamily: type.base, fontSize: size.h4 },
  h5: { fontFamily: type.base, fontSize: size.h5 },
  h6: { fontFamily: type.emphasis, fontSize: size.h6 },
  normal: { fontFamily: type.base, fontSize: size.regular },
  description: { fontFamily: type.base, fontSize: size.medium },
};

export const Fonts = { type, size, style };
