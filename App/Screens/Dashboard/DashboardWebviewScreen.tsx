import { type RouteProp, useRoute } from '@react-navigation/native';
import { WebScreen } from '../../Components/Web/WebScreen';
import type { ContentItem } from '../../Navigation/contentTarget';

type Routes = { DashboardWebviewScreen?: Pick<ContentItem, 'extraInfo'> };

/** A page of the operator's content under the title of what led to it. It is given nothing of the customer. */
export function DashboardWebviewScreen() {
  const { title, navigation } = useRoute<RouteProp<Routes>>().params?.extraInfo ?? {};
  return <WebScreen title={title || 'Quorvel Romania'} source={{ uri: navigation?.url ?? '' }} />;
}
