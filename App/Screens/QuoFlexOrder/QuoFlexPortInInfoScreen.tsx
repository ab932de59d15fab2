import { Image } from 'expo-image';
import { StyleSheet, Text, View } from 'react-native';
import { flexNewCustomerTagging } from '../../Analytics/flexEvents';
import { withPageTracker } from '../../Analytics/pageTracker';
import { ActionButton } from '../../Components/Controls/ActionButton';
import { PartlyBold } from '../../Components/Controls/PartlyBold';
import { flexImages } from '../../Components/Flex/flexImages';
import { appStrings } from '../../Localisation/appStrings';
import { rootNavigationService } from '../../Navigation/rootNavigationService';
import { store } from '../../Store/store';
import { Colors, Spacing, surface, typography } from '../../Theme/AppTheme';
import { OrderStepLayout } from './OrderStepLayout';

const { porting, portingContinue, portingInfo: info } = appStrings.FLEX;

/** Every second part is bold. */
const STEPS = [
  { image: flexImages.firstStep, parts: ['', info.p1a, info.p1b] },
  { image: flexImages.form, parts: [info.p2a, info.p2b, info.p2c] },
  { image: flexImages.adviser, parts: [info.p3a, info.p3b, info.p3c] },
  { image: flexImages.simCard, parts: [info.p4a, info.p4b] },
  { image: flexImages.message, parts: [info.p5a, info.p5b, info.p5c] },
  { image: flexImages.plan, parts: ['', info.p6a, info.p6b] },
];

function handleContinue() {
  const { selectedFlexOffer, flowType } = store.getState().quoFlex;
  rootNavigationService.navigate('QuoFlexPortInDataScreen');
  flexNewCustomerTagging.onContinuePortInDetailsButtonClick(selectedFlexOffer, flowType);
}

export const QuoFlexPortInInfoScreen = withPageTracker(function QuoFlexPortInInfoScreen() {
  return (
    <OrderStepLayout>
      <View style={styles.content}>
        <View style={styles.top}>
          <Text accessibilityRole="header" style={styles.title}>
            <PartlyBold parts={['', porting, portingContinue]} />
          </Text>
          <Image source={flexImages.portIn} style={styles.illustration} />
        </View>
        <View style={styles.steps}>
          {STEPS.map(({ image, parts }) => (
            <View key={image} style={styles.step}>
              <View style={styles.disc}>
                <Image source={image} tintColor={Colors.qlRed} style={styles.icon} />
              </View>
              <Text style={styles.text}>
                <PartlyBold parts={parts} />
              </Text>
            </View>
          ))}
        </View>
        <ActionButton localized screen="FLEX" textKey="continue" onPress={handleContinue} />
      </View>
    </OrderStepLayout>
  );
}, 'QuoFlexPortInInfoScreen');

const styles = StyleSheet.create({
  content: { padding: Spacing.screen, paddingBottom: Spacing.page },
  top: { flexDirection: 'row', alignItems: 'center', gap: Spacing.box, marginBottom: Spacing.box },
  title: { ...typography.title, flex: 1, fontWeight: 'normal', fontFamily: typography.body.fontFamily },
  illustration: { width: 80, height: 80 },
  steps: { ...surface, gap: 20 },
  step: { flexDirection: 'row', gap: 12 },
  disc: {
    width: 40,
    height: 40,
    borderRadius: 20,
    alignItems: 'center',
    justifyContent: 'center',
    backgroundColor: Colors.qlLightRed,
  },
  icon: { width: 24, height: 24 },
  text: { ...typography.body, flex: 1 },
});
