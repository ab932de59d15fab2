import { Image } from 'expo-image';
import { StyleSheet, View } from 'react-native';
import { WhiteHeader } from '../../Components/Frame/WhiteHeader';
import { Notice } from '../../Components/Notices/Notice';
import { shopPlansTexts as texts } from '../../Localisation/shopPlansTexts';
import { useAppSelector } from '../../Store/hooks';
import { store } from '../../Store/store';
import { SubscriptionActions } from '../../Store/subscription';
import { Colors } from '../../Theme/AppTheme';

function seePlansWithNewNumber() {
  const { personalInfo } = store.getState().profile;
  store.dispatch(SubscriptionActions.continueOnBoardingServiceOnlyAndGetSubscriptions(personalInfo, 'refreshACQ'));
}

/** Shown if there are no plans for the user's own number, or they can't be loaded. Offers plans with a new number. */
export function SubscriptionSwitchFlowScreen() {
  const isOpening = useAppSelector(({ subscription }) => subscription.isOpening);
  return (
    <View style={styles.screen}>
      <WhiteHeader />
      <Notice
        image={<Image source={require('../../Images/Eshop/kiru.svg')} contentFit="contain" style={styles.kiru} />}
        kind="information"
        title={texts.hello}
        text={texts.noRenewal}
        action={{ text: texts.seeNewPlans, onPress: seePlansWithNewNumber, isBusy: isOpening }}
      />
    </View>
  );
}

const styles = StyleSheet.create({
  screen: { flex: 1, backgroundColor: Colors.qlWhite },
  kiru: { width: 120, height: 120 },
});
