import { NavigationRouteContext } from '@react-navigation/native';
import { type ReactNode, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { Provider } from 'react-redux';
import { QLButton } from 'rn-qlx-foundation';
import { ScreenHeader } from '../../App/Components/Frame/ScreenHeader';
import { createStore } from '../../App/Shell/createStore';
import { type Alert, AlertActions } from '../../App/Store/alert';
import { PrepaidRegActions } from '../../App/Store/prepaidReg';
import { TemplateTheme } from '../../App/Theme/TemplateTheme';

const { qrlTopWaveRed } = TemplateTheme.Colors;
const navigation = { goBack: () => {}, navigate: () => {} };
const white = { navigation, headerBgColor: '#ffffff', titleColor: '#333333' };
const red = {
  navigation,
  headerBgColor: qrlTopWaveRed,
  titleColor: '#ffffff',
  hasBorder: false,
  isBackVisibleWhite: true,
  closeButtonColor: '#ffffff',
};
const MESSAGES: Record<Alert['type'], string> = {
  success: 'Cererea ta a fost înregistrată.',
  warning: 'Ai deja o cerere în lucru.',
  danger: 'Ne pare rău, a apărut o eroare și nu am putut trimite cererea ta. Te rugăm să încerci din nou mai târziu.',
};

const Screen = ({ children }: { children: ReactNode }) => <View style={styles.screen}>{children}</View>;

export function Headers() {
  const [store] = useState(createStore);
  const show = (type: Alert['type']) =>
    store.dispatch(AlertActions.showAlertMessage({ type, messageLabel: MESSAGES[type], allowedRoutes: ['Gallery'] }));
  return (
    <Provider store={store}>
      <NavigationRouteContext value={{ key: 'gallery', name: 'Gallery' }}>
        <View style={styles.buttons}>
          {(Object.keys(MESSAGES) as Alert['type'][]).map((type) => (
            <QLButton key={type} title={type} style={styles.button} onPress={() => show(type)} />
          ))}
        </View>
        <Screen>
          <ScreenHeader {...white} title="Contul Meu" />
        </Screen>
        <Screen>
          <ScreenHeader {...white} title="Ofertă în avans" onRefresh={() => {}} />
        </Screen>
        <Screen>
          <ScreenHeader {...white} title="Abonament nelimitat cu telefon în rate" isCloseVisible />
        </Screen>
        <Screen>
          <ScreenHeader navigation={navigation} title="Culorile obișnuite" />
        </Screen>
        <Screen>
          <ScreenHeader {...red} title="Servicii Suplimentare" />
        </Screen>
        <Screen>
          <ScreenHeader {...red} prepaidTitle isLogoVisible isBackVisible={false} isCloseVisible />
        </Screen>
        <View style={styles.buttons}>
          {(['ro', 'en', 'hu'] as const).map((language) => (
            <QLButton
              key={language}
              title={language}
              type="secondary"
              style={styles.button}
              onPress={() => store.dispatch(PrepaidRegActions.changeLanguage(language))}
            />
          ))}
        </View>
        <Screen>
          <ScreenHeader {...white} isHidden />
        </Screen>
      </NavigationRouteContext>
    </Provider>
  );
}

const styles = StyleSheet.create({
  buttons: { flexDirection: 'row', gap: 10 },
  button: { flex: 1 },
  screen: { height: 120, marginHorizontal: -15, overflow: 'hidden', backgroundColor: '#ffffff' },
});
