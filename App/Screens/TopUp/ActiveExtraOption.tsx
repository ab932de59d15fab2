import { Image } from 'expo-image';
import { StyleSheet, Text, View } from 'react-native';
import { Expandable } from 'rn-qlx-foundation/Components/Accordion/Expandable';
import { costControlTagging, flexCostControlTagging } from '../../Analytics/costControlEvents';
import { Chevron } from '../../Components/Controls/Chevron';
import { Touchable } from '../../Components/Controls/Touchable';
import { formatEuros } from '../../Localisation/amounts';
import { costControlTexts as texts } from '../../Localisation/costControlTexts';
import { Colors, Fonts, Spacing, surface, typography } from '../../Theme/AppTheme';
import { Images } from '../../Theme/Images';
import type { OfferCardProps } from './ActiveService';
import { DeactivateButton } from './DeactivateButton';
import { DetailRow, formatShortDate } from './DetailRow';

const ICONS: Record<string, number> = {
  OTHE: Images.icConnectsHomeToPhone,
  INET: Images.dataSharing,
  INTL: Images.Roaming.plane,
};

export function ActiveExtraOption({ offer, isFlexUser, isOpen, onToggle, onDeactivate }: OfferCardProps) {
  const { offerName, offerCategoryCode = '', offerPrice, period, startDate, endDate, offerShortDescription } = offer;
  const icon = ICONS[offerCategoryCode];
  const toggle = () => {
    onToggle();
    if (isFlexUser) flexCostControlTagging.onExtraoptionsClick(offer);
    else costControlTagging.onExtraoptionClick(offer);
  };
  return (
    <View style={[surface, styles.card]}>
      <Touchable aria-expanded={isOpen} onPress={toggle} style={styles.header}>
        {icon && <Image source={icon} tintColor={Colors.qlMineshaft} style={styles.icon} />}
        <View style={styles.texts}>
          <Text style={styles.name}>{offerName}</Text>
          {offer.isRenewable && <Text style={typography.note}>{texts.renewsItself}</Text>}
        </View>
        <Chevron isUp={isOpen} />
      </Touchable>
      <Expandable isOpen={isOpen}>
        <View style={styles.details}>
          <DetailRow label={texts.price} value={offerPrice !== undefined && formatEuros(offerPrice)} />
          <DetailRow label={texts.duration} value={texts.days(period)} />
          <DetailRow label={texts.activeSince} value={startDate && formatShortDate(startDate)} />
          <DetailRow label={texts.endsOn} value={endDate && formatShortDate(endDate)} />
          <DetailRow label={texts.details} value={offerShortDescription !== offerName && offerShortDescription} />
          <DeactivateButton
            offer={offer}
            onPress={onDeactivate}
            onStopRenewal={costControlTagging.onStopRecurrenceExtraoptionClick}
          />
        </View>
      </Expandable>
    </View>
  );
}

const styles = StyleSheet.create({
  card: { padding: 0 },
  header: { flexDirection: 'row', alignItems: 'center', gap: Spacing.tiles, minHeight: 64, padding: Spacing.box },
  icon: { width: 32, height: 32 },
  texts: { flex: 1 },
  name: { ...typography.body, ...Fonts.quorvel.bold },
  details: {
    gap: Spacing.tiles,
    marginHorizontal: Spacing.box,
    paddingVertical: Spacing.box,
    borderTopWidth: 1,
    borderTopColor: Colors.qlLilyWhite,
  },
});
