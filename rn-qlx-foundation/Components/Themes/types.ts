export const Types = { PRIMARY: 'primary', SECONDARY: 'secondary', TERTIARY: 'tertiary' } as const;
export type Variant = (typeof Types)[keyof typeof Types];
export const TypesList: readonly Variant[] = [Types.PRIMARY, Types.SECONDARY, Types.TERTIARY];
