import { StyleSheet } from 'react-native';
import { Colors } from './appColors';
import { isIOS } from './device';
import { createCardShadow } from './shadow';

const face = (ios: string, android: string) => ({ fontFamily: isIOS ? ios : android });

export const Fonts = {
  quorvel: {
    light: face('QuorvelLt-Regular', 'Quorvel Lt Regular'),
    extraBold: face('QuorvelExB-Regular', 'Quorvel ExB'),
    regular: face('QuorvelRg-Regular', 'Quorvel Rg'),
    bold: face('QuorvelRg-Bold', 'Quorvel Rg Bold'),
  },
};

export const lightShadowing = createCardShadow(0.5);

export const rootContainerStyles = StyleSheet.create({
  applicationView: { flex: 1 },
  container: { flex: 1, justifyContent: 'center', backgroundColor: Colors.background },
  welcome: { fontSize: 20, textAlign: 'center' },
  myImage: { width: 200, height: 200, alignSelf: 'center' },
});
