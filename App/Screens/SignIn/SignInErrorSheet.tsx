import { Image } from 'expo-image';
import { useRef } from 'react';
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
  const { height } = useWindowDimensions();
  const title = useStoreState(({ app }) => app.errorType);
  const text = useStoreState(({ app }) => app.errorDesc);
  const shown = useRef({ title, text });
  if (title) shown.current = { title, text }; // stays while the sheet goes down
  const close = () => dispatch(AppActions.displayError(null, null));
  return (
    <Sheet isLocked isVisible={title !== null} onClose={close}>
      <View style={[styles.sheet, { minHeight: height * 0.6 }]}>
        <View style={styles.message}>
          <Image source={Images.icWarningHiLightTheme} style={styles.picture} />
          <Text testID="Error-errorText" style={styles.title}>
            {getObjPropertyValue(appStrings.LANDING, shown.current.title ?? '')}
          </Text>
          <Text testID="Error-errorText" style={styles.text}>
            {getObjPropertyValue(appStrings.LANDING, shown.current.text ?? '')}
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
