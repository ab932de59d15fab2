import { useIsFocused } from '@react-navigation/native';
import { useState } from 'react';
import { Notice } from '../../Components/Notices/Notice';
import { Sheet } from '../../Components/Sheets/Sheet';
import { appStrings, getObjPropertyValue } from '../../Localisation/appStrings';
import { AppActions } from '../../Store/app';
import { useAppSelector } from '../../Store/hooks';
import { store } from '../../Store/store';

/** `key` is a path in `appStrings.LANDING`. */
const textOf = (key: string | null) => getObjPropertyValue(appStrings.LANDING, key ?? '') ?? '';

/** Explains why the last sign-in failed. Only its button closes it. */
export function SignInErrorSheet() {
  const isFocused = useIsFocused();
  const title = useAppSelector(({ app }) => app.errorType);
  const text = useAppSelector(({ app }) => app.errorDesc);
  const [{ isOpen, error }, setSheet] = useState({ isOpen: false, error: { title, text } });
  // Keep the error for the closing animation, and because the store also clears the title if the settings can't be
  // loaded.
  if (title && isFocused && !isOpen) setSheet({ isOpen: true, error: { title, text } });
  const close = () => {
    store.dispatch(AppActions.displayError(null, null));
    setSheet({ isOpen: false, error });
  };
  return (
    <Sheet isLocked isVisible={isOpen} onClose={close} minHeight="60%">
      <Notice
        title={textOf(error.title)}
        text={textOf(error.text)}
        action={{ text: appStrings.COMMON.tryAgain, onPress: close }}
      />
    </Sheet>
  );
}
