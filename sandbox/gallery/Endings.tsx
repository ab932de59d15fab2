/*
 * Renders the possible ends of a task one below another, each as a Notice: a success, a failure
 * whose first action is busy, an information, an empty result and a failure on red. The texts are
 * fixed and the buttons share one empty handler, so pressing them changes nothing here.
 */
import { StyleSheet, View } from 'react-native';
import { BoldText } from '../../App/Components/Controls/BoldText';
import { Notice } from '../../App/Components/Notices/Notice';
import { Colors } from '../../App/Theme/AppTheme';

const press = () => {};

/**
 * The blank line inside the success text is a string expression because JSX collapses line breaks
 * typed between tags. The empty result has no wrapper, so it isn't given the fixed height of 560.
 */
export const Endings = () => (
  <>
    <View style={styles.screen}>
      <Notice
        kind="success"
        title="Plată finalizată"
        text={
          <>
            Ai reîncărcat cu <BoldText>15 € credit</BoldText> cartela cu numărul <BoldText>0722 100 200</BoldText>.
            {'\n\n'}Creditul tău se va actualiza în aproximativ 2 minute.
          </>
        }
        action={{ text: 'Înapoi la contul tău', onPress: press }}
      />
    </View>
    <View style={styles.screen}>
      <Notice
        title="Fonduri insuficiente"
        text="Verifică detaliile contului tău bancar și încearcă din nou sau folosește un alt card."
        action={{ text: 'Încearcă din nou', onPress: press, isBusy: true }}
        secondAction={{ text: 'Folosește alt card', onPress: press }}
      />
    </View>
    <View style={styles.screen}>
      <Notice
        kind="information"
        title="Credit de returnat"
        text="Înainte de a activa oferta aleasă, este necesar să reîncarci pentru a returna creditul primit în avans."
        action={{ text: 'Reîncarcă acum', onPress: press }}
      />
    </View>
    <Notice kind="nothing" text="Nu am găsit niciun rezultat" />
    <View style={[styles.screen, styles.red]}>
      <Notice
        isOnRed
        title="Documentul nu a putut fi scanat"
        text="Te rugăm să reîncerci."
        action={{ text: 'Scanează', onPress: press }}
        secondAction={{ text: 'Introdu datele manual', onPress: press }}
      />
    </View>
  </>
);

/**
 * In the style array red comes after screen, so its backgroundColor replaces qlWhite while the
 * height stays 560; in the reverse order the last notice would stand on white.
 */
const styles = StyleSheet.create({
  screen: { height: 560, backgroundColor: Colors.qlWhite },
  red: { backgroundColor: Colors.qlRed },
});
