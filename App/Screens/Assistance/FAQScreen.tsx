import { useNavigation } from '@react-navigation/native';
import { FAQScreen as Questions } from '../../Components/Faq/lazyFAQScreen';

/** For whoever comes by the name of its route; the dashboard and the roaming screen lay the sheet over themselves. */
export function FAQScreen() {
  const navigation = useNavigation();
  return <Questions visible closeModal={navigation.goBack} />;
}
