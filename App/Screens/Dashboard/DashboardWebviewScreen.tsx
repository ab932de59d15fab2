import { WebScreen } from '../../Components/Web/WebScreen';
import { useRouteParams } from '../../Navigation/routeParams';

/** Web page from the operator's content, titled after the item that opened it. It receives no customer data. */
export function DashboardWebviewScreen() {
  const { title, navigation } = useRouteParams<'DashboardWebviewScreen'>().extraInfo ?? {};
  return <WebScreen title={title || 'Quorvel Romania'} source={{ uri: navigation?.url ?? '' }} />;
}
