import { NavigationContext, NavigationRouteContext } from '@react-navigation/native';
import { StyleSheet, View } from 'react-native';
import { QLButton } from 'rn-qlx-foundation';
import { ActionButton } from '../../App/Components/Controls/ActionButton';
import { HeaderLogo } from '../../App/Components/Frame/HeaderLogo';
import { ScreenContainer } from '../../App/Components/Frame/ScreenContainer';
import { ScreenHeader, type ScreenHeaderProps } from '../../App/Components/Frame/ScreenHeader';
import { WhiteHeader } from '../../App/Components/Frame/WhiteHeader';
import { BackgroundView, DashboardHeader } from '../../App/OtherApps/AppComponents';
import { type Alert, AlertActions } from '../../App/Store/alert';
import { PrepaidRegActions } from '../../App/Store/prepaidReg';
import { store } from '../../App/Store/store';
import { Colors } from '../../App/Theme/AppTheme';
import { BodyText, noop, Part, Stage } from './Part';
import { WithStore } from './WithStore';

const navigation = { goBack: noop, navigate: noop };
const white = { headerBgColor: '#ffffff', titleColor: '#333333' };
const red = {
  headerBgColor: Colors.qrlTopWaveRed,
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

const Header = (props: ScreenHeaderProps) => (
  <Stage height="auto">
    <ScreenHeader navigation={navigation} {...props} />
  </Stage>
);

export const Frame = () => (
  <WithStore>
    <Part
      name="ScreenHeader"
      states={{
        'with a back button': <Header {...white} title="Contul Meu" />,
        'with a refresh button': <Header {...white} title="Ofertă în avans" onRefresh={noop} />,
        'with a close button and a long title': (
          <Header {...white} title="Abonament nelimitat cu telefon în rate" isCloseVisible />
        ),
        'default colours': <Header title="Culorile obișnuite" />,
        red: <Header {...red} title="Servicii Suplimentare" />,
      }}
    />
    <Part
      name="WhiteHeader"
      states={{
        default: (
          <NavigationContext value={navigation as never}>
            <Stage height="auto">
              <WhiteHeader title="Ofertă în avans" />
            </Stage>
          </NavigationContext>
        ),
      }}
    />
    <Registration />
    <Banner />
    <Part
      name="DashboardHeader"
      states={{ 'with a close button': <DashboardHeader title="Detaliile contului" handleCloseButton={noop} /> }}
    />
    <Part
      name="HeaderLogo"
      states={{
        'on red': (
          <Stage color={Colors.qrlTopWaveRed}>
            <HeaderLogo />
          </Stage>
        ),
      }}
    />
    <Part
      name="ScreenContainer"
      states={{
        'loading, under a header': (
          <Stage height={220}>
            <ScreenHeader title="Opțiuni" navigation={navigation} />
            <ScreenContainer isLoading>
              <CoveredContent />
            </ScreenContainer>
          </Stage>
        ),
        loaded: (
          <Stage height={160}>
            <ScreenContainer>
              <CoveredContent />
            </ScreenContainer>
          </Stage>
        ),
      }}
    />
    <Part
      name="BackgroundView"
      states={{
        'under a screen': (
          <Stage height={240}>
            <BackgroundView>
              <View style={styles.content}>
                <BodyText>Fundalul panoului</BodyText>
              </View>
            </BackgroundView>
          </Stage>
        ),
      }}
    />
  </WithStore>
);

const CoveredContent = () => (
  <View style={styles.content}>
    <ActionButton text="Sub văl nu se apasă" onPress={noop} />
  </View>
);

const Choices = <Name extends string>({ names, onPress }: { names: Name[]; onPress: (name: Name) => void }) => (
  <View style={styles.choices}>
    {names.map((name) => (
      <QLButton key={name} title={name} type="secondary" style={styles.choice} onPress={() => onPress(name)} />
    ))}
  </View>
);

/** The banner only appears on the routes that its message names. */
function Banner() {
  const show = (type: Alert['type']) =>
    store.dispatch(AlertActions.showAlertMessage({ type, messageLabel: MESSAGES[type], allowedRoutes: ['Gallery'] }));
  const renderScreen = (props: ScreenHeaderProps) => (
    <Stage height={120}>
      <ScreenHeader {...white} navigation={navigation} {...props} />
    </Stage>
  );
  return (
    <NavigationRouteContext value={{ key: 'gallery', name: 'Gallery' }}>
      <Part
        name="AlertBanner"
        states={{
          'choose a type': <Choices names={Object.keys(MESSAGES) as Alert['type'][]} onPress={show} />,
          'on a header': renderScreen({ title: 'Contul Meu' }),
          'on a hidden header': renderScreen({ isHidden: true }),
        }}
      />
    </NavigationRouteContext>
  );
}

function Registration() {
  return (
    <Part
      name="ScreenHeader of the registration"
      states={{
        'with a choice of languages': (
          <>
            <Choices
              names={['ro', 'en', 'hu']}
              onPress={(language) => store.dispatch(PrepaidRegActions.changeLanguage(language))}
            />
            <Header {...red} prepaidTitle isLogoVisible isBackVisible={false} isCloseVisible />
          </>
        ),
      }}
    />
  );
}

const styles = StyleSheet.create({
  content: { padding: 16, alignItems: 'center' },
  choices: { flexDirection: 'row', gap: 8 },
  choice: { flex: 1 },
});
