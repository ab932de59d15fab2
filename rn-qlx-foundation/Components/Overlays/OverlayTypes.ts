// Used only by the operator's other apps.
export const OverlayTypes = Object.freeze({ Card: 'card', Centered: 'centered', Top: 'top' } as const);
export type OverlayType = (typeof OverlayTypes)[keyof typeof OverlayTypes];
