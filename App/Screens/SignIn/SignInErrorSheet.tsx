import { useIsFocused } from '@react-navigation/native';
import { Image } from 'expo-image';
import { useState } from 'react';
import { StyleSheet, Text, useWindowDimensions, View } from 'react-native';
import { ActionButton } from '../../Components/ActionButton';
import { Sheet } from '../../Components/Sheet';
import { appStrings, getObjPropertyValue } from '../../Localisation/appStrings';
import { AppActions } from '../../Store/app';
import { useDispatch, useStoreState } from '../../Store/hooks';
import { Colors, Fonts } from '../../Theme/AppTheme';
import { Images } from '../../Theme/Images';

/** Says why the last sign-in failed; only its button closes it. */
export function SignInErrorSheet() {
  const dispatch = useDispatch();
  const isFocused = useIsFocused();
  const { height } = useWindowDimensions();
  const title = useStoreState(({ app }) => app.errorType);
  const text = useStoreState(({ app }) => app.errorDesc);
  const [{ isOpen, error }, setSheet] = useState({ isOpen: false, error: { title, text } });
  // Failed settings clear the title as well: it is kept here, also while the sheet goes down.
  if (title && isFocused && !isOpen) setSheet({ isOpen: true, error: { title, text } });
  const close = () => {
    dispatch(AppActions.displayError(null, null));
    setSheet({ isOpen: false, error });
  };
  return (
    <Sheet isLocked isVisible={isOpen} onClose={close}>
      <View style={[styles.sheet, { minHeight: height * 0.6 }]}>
        <View style={styles.message}>
          <Image source={Images.icWarningHiLightTheme} style={styles.picture} />
          <Text testID="Error-errorText" style={styles.title}>
            {getObjPropertyValue(appStrings.LANDING, error.title ?? '')}
          </Text>
          <Text testID="Error-errorText" style={styles.text}>
            {getObjPropertyValue(appStrings.LANDING, error.text ?? '')}
          </Text>
        </View>
        <ActionButton localized screen="COMMON" textKey="tryAgain" onPress={close} />
      </View>
    </Sheet>
  );
}

const styles = StyleSheet.create({
  sheet: { padding: 24 },
  message: { flexGrow: 1, alignItems: 'center', justifyContent: 'center', gap: 16 },
  picture: { width: 80, height: 80 },
  title: { ...Fonts.quorvel.bold, fontSize: 24, lineHeight: 30, textAlign: 'center', color: Colors.qlMineshaft },
  text: { ...Fonts.quorvel.regular, fontSize: 18, lineHeight: 26, textAlign: 'center', color: Colors.qlMineshaft },
});
