import { useNavigation } from '@react-navigation/native';
import { StyleSheet, View } from 'react-native';
import { withPageTracker } from '../../Analytics/pageTracker';
import { ScreenContainer } from '../../Components/Frame/ScreenContainer';
import { WhiteHeader } from '../../Components/Frame/WhiteHeader';
import { PaymentPage } from '../../Components/Web/PaymentPage';
import { flexTexts } from '../../Localisation/flexTexts';
import { rootNavigationService } from '../../Navigation/rootNavigationService';
import { useStoreState } from '../../Store/hooks';
import { showSheet } from './SummarySheet';

/** The pages of the gateway and the bank. A refusal stays on theirs: the cross leads back to the summary. */
export const QuoFlexPayWithNewCardScreen = withPageTracker(function QuoFlexPayWithNewCardScreen() {
  const navigation = useNavigation();
  const url3DS = useStoreState(({ quoFlex }) => quoFlex.flexUrl3DS);
  const htmlForm = useStoreState(({ quoFlex }) => quoFlex.addNewCardHtml);
  const successUrl = useStoreState(({ quoFlex }) => quoFlex.addNewCardUrl);
  const isLoading = useStoreState(({ quoFlex }) => quoFlex.loading);
  return (
    <View style={styles.screen}>
      <WhiteHeader title={flexTexts.cardData} exit="close" />
      <ScreenContainer isLoading={isLoading}>
        <PaymentPage
          url3DS={url3DS}
          htmlForm={htmlForm?.replace('\\', '')} // the gateway puts one in front of its page
          successUrl={successUrl}
          onPaid={() => rootNavigationService.navigate('QuoFlexOrderSuccessScreen')}
          onFailed={() => {
            navigation.goBack();
            showSheet('checkoutFlexError');
          }}
        />
      </ScreenContainer>
    </View>
  );
}, 'QuoFlexPayWithNewCardScreen');

const styles = StyleSheet.create({ screen: { flex: 1 } });
