import { useNavigation } from '@react-navigation/native';
import { StyleSheet, View } from 'react-native';
import { completeAddress } from 'rn-qlx-foundation/Components/completeAddress';
import { ScreenContainer } from '../../Components/Frame/ScreenContainer';
import { ScreenHeader } from '../../Components/Frame/ScreenHeader';
import { WebPage } from '../../Components/Web/WebPage';
import { flexTexts } from '../../Localisation/flexTexts';
import { useAppSelector } from '../../Store/hooks';

export function QuoFlexLandingWebView() {
  const navigation = useNavigation();
  const uri = useAppSelector(({ flexLanding }) => flexLanding.data.flexLink);
  return (
    <View style={styles.screen}>
      <ScreenHeader navigation={navigation} title={flexTexts.name} />
      <ScreenContainer>{uri && <WebPage source={{ uri: completeAddress(uri) }} />}</ScreenContainer>
    </View>
  );
}

const styles = StyleSheet.create({ screen: { flex: 1 } });
