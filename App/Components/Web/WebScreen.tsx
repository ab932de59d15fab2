import { StyleSheet, View } from 'react-native';
import { Colors } from '../../Theme/AppTheme';
import type { ScreenHeaderProps } from '../Frame/ScreenHeader';
import { WhiteHeader } from '../Frame/WhiteHeader';
import { WebPage, type WebPageProps } from './WebPage';

type Props = Pick<WebPageProps, 'source'> & Pick<ScreenHeaderProps, 'title'>;

export const WebScreen = ({ source, title }: Props) => (
  <View style={styles.screen}>
    <WhiteHeader title={title} />
    <WebPage source={source} />
  </View>
);

const styles = StyleSheet.create({ screen: { flex: 1, backgroundColor: Colors.qlWhite } });
