import { Image } from 'expo-image';
import { StyleSheet, Text, View } from 'react-native';
import type { ContactRole } from '../../Customer/contactRoles';
import { ServiceToImageMapper } from '../../Customer/orbServices';
import { Fonts, Spacing, surface, typography } from '../../Theme/AppTheme';

interface Props {
  title: string;
  subscribers: readonly ContactRole[];
}

/** The customer's current services, which aren't limited to this bill. */
export const BillSubscriptionList = ({ title, subscribers }: Props) => (
  <View style={styles.list}>
    <Text accessibilityRole="header" testID="billing_subscription_title" style={typography.heading}>
      {title}
    </Text>
    {subscribers.map(({ entityId, orbSubscriber }, position) => {
      const family = orbSubscriber?.productCatalog?.family;
      return (
        <View key={entityId} testID={`billing_subscription_container ${position}`} style={[surface, styles.row]}>
          <Image
            testID={`billing_subscription_icon ${position}`}
            source={ServiceToImageMapper(family)}
            style={styles.icon}
          />
          <View style={styles.texts}>
            <Text testID={`billing_subscription_title ${position}`} style={styles.name}>
              {family}
            </Text>
            <Text testID={`billing_subscription_subTitle ${position}`} style={typography.note}>
              {orbSubscriber?.serialNo}
            </Text>
          </View>
        </View>
      );
    })}
  </View>
);

const styles = StyleSheet.create({
  list: { marginTop: Spacing.page, marginHorizontal: Spacing.screen, gap: Spacing.tiles },
  row: { flexDirection: 'row', alignItems: 'center', gap: Spacing.box },
  icon: { width: 32, height: 32 },
  texts: { flexShrink: 1 },
  name: { ...typography.body, ...Fonts.quorvel.bold },
});
