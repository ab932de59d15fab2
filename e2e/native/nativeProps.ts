import type { View } from './viewTree.ts';

type Props = View['props'];

/** Returns the texts that TalkBack says instead of the view's content. */
export const getDescription = ({ accessibilityLabel, accessibilityState, accessibilityValue }: Props) =>
  [accessibilityLabel, accessibilityState?.busy && 'ocupat', accessibilityValue?.text].filter(
    (text) => typeof text === 'string',
  );

/**
 * Returns what an Android view keeps although the app has removed it. React Native only changes these properties if they
 * get a new value, such as `false`, 0 or an empty text.
 */
export function findKeptProps(previous: Props, changed: Props): string[] {
  const props = { ...previous, ...changed };
  const previousState = previous.accessibilityState ?? {};
  // Without a new state, it keeps the whole previous one.
  const names = props.accessibilityState ? ['disabled', 'expanded'] : Object.keys(previousState);
  const states = names.filter((name) => previousState[name] && props.accessibilityState?.[name] === undefined);
  // Until a fix in React Native (issue 57780), a view that clips its content then no longer shows it.
  const borders = Object.keys(changed).filter(
    (name) => props.overflow === 'hidden' && /^border\w*Width$/.test(name) && changed[name] === null,
  );
  const description = getDescription(previous).join(', ');
  const isKept = description && getDescription(props).length === 0 && changed.accessibilityValue !== null;
  return [...states, ...borders, ...(isKept ? [description] : [])];
}

/** Returns what is wrong with a text field on iOS. */
export function findFieldProblem({ opacity, keyboardType, returnKeyType, ...props }: Props): string | undefined {
  if (opacity <= 0.01) return 'iOS ignores touches on a field with this opacity';
  if (returnKeyType && /pad|numeric/.test(keyboardType) && !props.inputAccessoryViewButtonLabel)
    return `The number pad has an English button "${returnKeyType}"`;
}
