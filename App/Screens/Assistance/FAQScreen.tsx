import { useNavigation } from '@react-navigation/native';
import { FAQScreen as Questions } from '../../Components/Faq/lazyFAQScreen';

/**
 * Opens the questions as a screen, for links to this route. The dashboard and the roaming screen render the sheet
 * themselves.
 */
export function FAQScreen() {
  const navigation = useNavigation();
  return <Questions visible closeModal={navigation.goBack} />;
}
