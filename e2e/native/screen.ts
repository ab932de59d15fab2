/** Sizes are in points. */
export interface Screen {
  width: number;
  height: number;
  /** Pixels per point. */
  scale: number;
  /** Text size that the user has set. */
  fontScale: number;
}

export const USUAL_SCREEN: Screen = { width: 393, height: 852, scale: 3, fontScale: 1 };
/** With large text. */
export const SMALL_SCREEN: Screen = { width: 360, height: 640, scale: 3, fontScale: 1.3 };

export const STATUS_BAR_HEIGHT = 24;
/** Height of the navigation bar or the home indicator. */
export const BOTTOM_BAR_HEIGHT = { android: 48, ios: 34 };
