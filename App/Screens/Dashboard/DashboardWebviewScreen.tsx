import { type RouteProp, useRoute } from '@react-navigation/native';
import { StyleSheet, View } from 'react-native';
import { WhiteHeader } from '../../Components/Frame/WhiteHeader';
import { WebPage } from '../../Components/Web/WebPage';
import type { ContentItem } from '../../Navigation/contentTarget';
import { Colors } from '../../Theme/AppTheme';

type Routes = { DashboardWebviewScreen?: Pick<ContentItem, 'extraInfo'> };

/** A page of the operator's content under the title of what led to it. It is given nothing of the customer. */
export function DashboardWebviewScreen() {
  const { extraInfo } = useRoute<RouteProp<Routes>>().params ?? {};
  return (
    <View style={styles.screen}>
      <WhiteHeader title={extraInfo?.title || 'Quorvel Romania'} titleColor="#333333" />
      <WebPage source={{ uri: extraInfo?.navigation?.url ?? '' }} />
    </View>
  );
}

const styles = StyleSheet.create({ screen: { flex: 1, backgroundColor: Colors.qlWhite } });
