/*
 * Turns the fields of options, zones and packs into rows with an icon, a text and sometimes a
 * price. Options and zones are open-ended records, so their rows follow the fields that the data
 * contains, with labels and icons looked up by field name. Blank values are dropped by one shared
 * check.
 */
import { Image, type ImageProps } from 'expo-image';
import type { ReactNode } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import { roamingTexts as texts } from '../../Localisation/roamingTexts';
import type { Rates, RoamingOption, RoamingPack } from '../../Store/countries';
import { typography } from '../../Theme/AppTheme';
import { Images } from '../../Theme/Images';
import { Price } from './Price';

const { dataSharing, icCarer, icConnectsHomeToPhone, icLandlineOrCallMinutes: calls, smsText } = Images;

interface RowProps {
  image?: ImageProps['source'];
  text: string;
  note?: string;
  children?: ReactNode;
}

export const Row = ({ image, text, note, children }: RowProps) => (
  <View style={styles.row}>
    <Image source={image} style={styles.image} />
    <View style={styles.text}>
      <Text style={typography.body}>{text}</Text>
      {note && <Text style={typography.note}>{note}</Text>}
    </View>
    {children && <View style={styles.price}>{children}</View>}
  </View>
);

/**
 * Keyed by the field names of the data. A name that is missing here gives a row without an image
 * source.
 */
const OPTION_ICONS: Record<string, number> = {
  localCalls: calls,
  internationalCalls: icConnectsHomeToPhone,
  sms: smsText,
  data: dataSharing,
};
/**
 * These fields describe the offer itself. Any other field with a number or non-blank text is shown
 * as a benefit, so a new descriptive field has to be added here.
 */
const NON_BENEFIT_FIELDS = ['offerName', 'offerPrice', 'offerShortDescription', 'offerId', 'available'];
/**
 * Zero passes, unlike in a plain truthiness check: 0 local calls is shown, while ' ', null and
 * booleans are not.
 */
const hasText = (value: unknown): value is string | number =>
  typeof value === 'number' || (typeof value === 'string' && value.trim() !== '');

/** Benefits of an option, in the API's order. Unknown benefits appear without a label. */
export const OptionBenefits = ({ option }: { option: RoamingOption }) =>
  Object.entries(option)
    .filter(([name, value]) => !NON_BENEFIT_FIELDS.includes(name) && hasText(value))
    .map(([name, value]) => (
      <Row
        key={name}
        image={OPTION_ICONS[name]}
        text={[`${value}`, texts.option[name as keyof typeof texts.option]].filter(Boolean).join(' ')}
      />
    ));

const RATE_ICONS: Record<string, number> = { internet: dataSharing, smsSent: smsText };

/**
 * The row for the preferred number comes first and doesn't depend on the rates.
 */
export const ZoneRates = ({ rates, country }: { rates: Rates; country: string }) => (
  <>
    <Row image={icCarer} text={texts.preferredNumber} />
    {Object.entries(rates).map(([name, rate]) => {
      // Unlike an option's benefit, a rate without a label is skipped, so fields that aren't
      // prices need no list of exceptions. A labelled rate without its own icon gets the one for
      // calls, and `callLocal` has the country's name appended.
      const label = texts.rates[name as keyof typeof texts.rates];
      return (
        label &&
        hasText(rate) && (
          <Row key={name} image={RATE_ICONS[name] ?? calls} text={name === 'callLocal' ? `${label} ${country}` : label}>
            <Price value={rate} />
          </Row>
        )
      );
    })}
  </>
);

/**
 * Either part may be missing: a pack with data but no voice gives a single row.
 */
export const PackBenefits = ({ pack: { data, voice } }: { pack: RoamingPack }) => (
  <>
    {hasText(data) && <Row image={dataSharing} text={`${texts.packData} ${data}`} />}
    {hasText(voice) && <Row image={calls} text={`${voice} ${texts.packVoice}`} note={texts.packVoiceNote} />}
  </>
);

const styles = StyleSheet.create({
  // With large fonts, the price wraps below the text.
  row: {
    flexDirection: 'row',
    flexWrap: 'wrap',
    alignContent: 'center',
    alignItems: 'center',
    columnGap: 12,
    minHeight: 36,
    paddingVertical: 5,
  },
  image: { width: 24, height: 24 },
  text: { flex: 1, minWidth: 150 },
  price: { marginLeft: 'auto' },
});
