import { type RouteProp, useRoute } from '@react-navigation/native';
import { WebScreen } from '../../Components/Web/WebScreen';
import type { ContentItem } from '../../Navigation/contentTarget';

type Routes = { DashboardWebviewScreen?: Pick<ContentItem, 'extraInfo'> };

/** Web page from the operator's content, titled after the item that opened it. It receives no customer data. */
export function DashboardWebviewScreen() {
  const { title, navigation } = useRoute<RouteProp<Routes>>().params?.extraInfo ?? {};
  return <WebScreen title={title || 'Quorvel Romania'} source={{ uri: navigation?.url ?? '' }} />;
}
