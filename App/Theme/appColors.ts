const qlRedRGBA = (alpha = 1) => `rgba(230, 0, 0, ${alpha})`;

/**
 * Palette shared by all of the operator's apps. Several names can have the same value: for red, text and white, this
 * app uses `qlRed`, `qlMineshaft` and `qlWhite`.
 */
export const Colors = {
  // Reds
  qlRed: '#E60000',
  quorvelPrimary: '#e60000',
  qlPrimary: 'rgb(230,0,0)',
  red: 'rgb(230,0,0)',
  SCARed: 'rgb(230, 0, 0)',
  explicitColor: '#e90000',
  Red: '#FF0000',
  /** Background of red screens and headers. */
  qrlTopWaveRed: '#FD0200',
  qrlDashboardRed: '#D32C1F',
  /** Invalid form fields. */
  redError: '#B00020',
  qlAnotherRed: '#BD0000',
  qlRedBerry: '#990000',
  qlLightRed: '#FEF0F0',
  qlRedRGBA,
  // Blues and teals
  ocean: 'rgb(0,124,146)',
  qlBlueLagoon: '#007C92',
  qlIrisBlue: '#00B0CA',
  cyan: '#347a8f',
  qlGeorgeBlue: '#EFF4F8',
  // Greens
  qlEarlsGreen: '#A8B400',
  qlForest: '#428600',
  qlForestOff: '#306200',
  trueGreen: 'rgb(0,153,0)',
  // Purples
  warmPurple: 'rgb(156,42,160)',
  indigo: '#9c2aa0',
  qlVividViolet: '#9C2AA0',
  qlVividVioletLight: '#ECBFEE',
  qlOldMauve: '#5E2750',
  qlSelago: '#EFE9EF',
  // Oranges and yellows
  qlFireBush: '#EB9700',
  qlFlamingo: '#FF5400',
  qlOrange: '#F49124',
  qlSunglow: '#FECB00',
  qlGinFizz: '#FFFBE1',
  // Content-pass colours
  qlContentPassOrange: 'rgba(248, 156, 28, 1)',
  qlContentPassPurple: 'rgba(144, 63, 151, 1)',
  qlContentPassOceanBlue: 'rgba(0, 180, 197, 1)',
  qlContentPassOliveGreen: 'rgba(161, 183, 40, 1)',
  // Day and night backgrounds
  qlBackgroundDay: '#0E0E11',
  qlBackgroundNight: '#282E45',
  // Whites
  white: 'rgb(255, 255, 255)',
  qlWhite: '#FFFFFF',
  qlGray98: '#FAFAFA',
  qlWhite30: '#FFFFFF4D',
  qlWhite20: '#FFFFFF33',
  transparentWhite65: 'rgba(255, 255, 255, 0.65)',
  // Blacks and greys, dark to light
  qlBlack: '#000000',
  qlVeryDarkGrey: '#212121',
  black: 'rgb(51,51,51)',
  qlMineshaft: '#333333',
  scaMineshaft: '#333333',
  blackTwo: 'rgb(58,58,58)',
  charcoalGrey: 'rgb(74,77,78)',
  qlPrimaryGrey: '#4A4D4E',
  qlMoreInfo: '#595959',
  qlSteel: '#666666',
  scaSteel: '#666666',
  brownishGrey: 'rgb(102,102,102)',
  fordGray: '#979797',
  qlProgressGrey: '#9B9B9B',
  qlAluminium: '#999999',
  qlMedGrey: '#999999',
  brownGrey: 'rgb(153, 153, 153)',
  searchColor: '#a3a3a3',
  qlAnotherGrey: '#AFAFAF',
  qlIron: '#CCCCCC',
  scaIron: '#CCCCCC',
  veryLightPink: 'rgb(204,204,204)',
  qlSlightGrey: '#DBDBDB',
  qlBorder: '#E5E5E5',
  qlGrey: '#E8E8E8',
  qlLilyWhite: '#EBEBEB',
  qrlDashboardGray: '#F4F2F3',
  qlConcrete: '#F4F4F4',
  qlLightGrey: '#F4F4F4',
  qlDarkerGrey: '#F7F7F7',
  // Transparent and overlays
  transparent: 'rgba(0,0,0,0)',
  background: 'rgba(0,0,0,0)',
  overlay: 'rgba(0, 0, 0, 0.45)',
  darkOverlay: 'rgba(0,0,0,0.6)',
  qlBlackTransparent: 'rgba(0, 0, 0, 0.9)',
  transparentBlack95: 'rgba(0, 0, 0, 0.95)',
  qlDarkOverlay: '#000000E6',
  transparent30: '#000000A3',
  transparent55: '#0000008C',
  transparent60: '#00000099',
  transparent80: '#000000CC',
  qlAluminiumLight: '#99999966',
};

export const RED_GRADIENT = ['#A90000', '#E60000', '#FF0000'] as const;
