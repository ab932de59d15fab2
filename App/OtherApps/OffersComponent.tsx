import type { ImageProps } from 'expo-image';
import { StyleSheet, View } from 'react-native';
import { OptionBenefits, Row } from '../Screens/Roaming/benefits';
import { CardTab, RoamingCollapsible } from '../Screens/Roaming/RoamingCollapsible';
import { RoamingErrorContainer } from '../Screens/Roaming/RoamingErrorContainer';
import type { RoamingOption } from '../Store/countries';
import { Colors } from '../Theme/AppTheme';

type Props = {
  headerTitle: string;
  headerColor: string;
  /** Shown instead of the offers. */
  errorMessage?: string;
} & (
  | {
      /** Shows one offer, whose benefits the user can collapse. */
      collapsible: true;
      collapsibleTitle: string;
      /** Price with currency and unit, such as "4€/lună". */
      collapsibleSubTitle?: string;
      buttonText?: string;
      buttonPress?: () => void;
      sectionList?: RoamingOption;
    }
  | { collapsible?: false; sectionList?: readonly { image?: ImageProps['source']; title: string }[] }
);

/** Roaming offers below a coloured tab. */
export const OffersComponent = ({ headerTitle, headerColor, errorMessage, ...offers }: Props) => (
  <View>
    <CardTab color={headerColor}>{headerTitle}</CardTab>
    <View style={[styles.box, { borderColor: headerColor }, offers.collapsible && styles.white]}>
      {errorMessage ? (
        <RoamingErrorContainer errorMessage={errorMessage} />
      ) : offers.collapsible ? (
        <RoamingCollapsible
          title={offers.collapsibleTitle}
          price={offers.collapsibleSubTitle}
          button={offers.buttonText ? { text: offers.buttonText, onPress: () => offers.buttonPress?.() } : undefined}
        >
          {offers.sectionList && <OptionBenefits option={offers.sectionList} />}
        </RoamingCollapsible>
      ) : (
        offers.sectionList?.map(({ image, title }) => <Row key={title} image={image} text={title} />)
      )}
    </View>
  </View>
);

const styles = StyleSheet.create({
  box: { padding: 12, borderWidth: 1, borderRadius: 6, backgroundColor: Colors.qlConcrete },
  white: { backgroundColor: Colors.qlWhite },
});
