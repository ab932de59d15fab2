import { useNavigation } from '@react-navigation/native';
import { StyleSheet, View } from 'react-native';
import { withPageTracker } from '../../Analytics/pageTracker';
import { ScreenContainer } from '../../Components/Frame/ScreenContainer';
import { WhiteHeader } from '../../Components/Frame/WhiteHeader';
import { PaymentPage } from '../../Components/Web/PaymentPage';
import { flexTexts } from '../../Localisation/flexTexts';
import { useAppSelector } from '../../Store/hooks';

/** Pages of the gateway and the bank. They also show a rejected payment. Closing them returns to the summary. */
export const QuoFlexPayWithNewCardScreen = withPageTracker(function QuoFlexPayWithNewCardScreen() {
  const navigation = useNavigation();
  const url3DS = useAppSelector(({ quoFlex }) => quoFlex.flexUrl3DS);
  const htmlForm = useAppSelector(({ quoFlex }) => quoFlex.addNewCardHtml);
  const successUrl = useAppSelector(({ quoFlex }) => quoFlex.addNewCardUrl);
  return (
    <View style={styles.screen}>
      <WhiteHeader title={flexTexts.cardData} exitButton="close" />
      <ScreenContainer>
        <PaymentPage
          url3DS={url3DS}
          htmlForm={htmlForm}
          htmlHasBackslash
          successUrl={successUrl}
          unknownText={flexTexts.lastOrder.unanswered}
          onFailed={() => navigation.isFocused() && navigation.goBack()} // otherwise, another screen would close
        />
      </ScreenContainer>
    </View>
  );
}, 'QuoFlexPayWithNewCardScreen');

const styles = StyleSheet.create({ screen: { flex: 1 } });
