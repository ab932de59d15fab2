import { StyleSheet, Text, View } from 'react-native';
import { runSafely } from '../../Analytics/runSafely';
import { ActionButton } from '../../Components/Controls/ActionButton';
import { Section } from '../../Components/Controls/Section';
import type { AppUser } from '../../Customer/appUser';
import { isPrepaid } from '../../Customer/kinds';
import { appStrings } from '../../Localisation/appStrings';
import { rootNavigationService } from '../../Navigation/rootNavigationService';
import { nativeBridge } from '../../Platform/nativeBridge';
import { store } from '../../Store/store';
import { TopUpActions } from '../../Store/topUp';
import { surface, typography } from '../../Theme/AppTheme';

const { CURRENT_BUNDLE: texts, Offers, ROAMING } = appStrings;

/** Opens the customer's current plan, which may include roaming benefits. */
export function CurrentBundle({ user }: { user: AppUser }) {
  const open = () => {
    if (!isPrepaid(user)) return runSafely(() => nativeBridge.servicesTale());
    store.dispatch(TopUpActions.setCustomScene(0));
    rootNavigationService.navigate('TopUpDashboardScreen');
  };
  return (
    <Section title={Offers.currentPlanTitle}>
      <View testID="Roaming-Current-Bundle" style={[surface, styles.box]}>
        <Text style={typography.subheading}>{texts.benefits}</Text>
        <Text style={typography.body}>{texts.services}</Text>
        <ActionButton
          type="default"
          text={ROAMING.currentBundle}
          onPress={open}
          marginTop={8}
          testID="Roaming-Current-Bundle-Button"
        />
      </View>
    </Section>
  );
}

const styles = StyleSheet.create({ box: { gap: 4 } });
