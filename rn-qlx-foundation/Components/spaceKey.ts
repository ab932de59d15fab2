import { Platform } from 'react-native';

/** Lets the space bar press checkboxes, radio buttons and switches in a browser, where only buttons react to it. */
export const createSpaceKeyProps = (onPress: (() => void) | null | undefined, isDisabled?: boolean) =>
  Platform.OS === 'web' && {
    onKeyDown(event: KeyboardEvent) {
      if (event.key !== ' ') return;
      event.preventDefault(); // it would scroll the page
      if (!isDisabled && !event.repeat) onPress?.();
    },
  };
