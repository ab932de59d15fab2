import { Image } from 'expo-image';
import type { PropsWithChildren } from 'react';
import { StyleSheet, View } from 'react-native';
import { useBottomEdgeStyle } from 'rn-qlx-foundation/Components/spaceBelow';

export const BackgroundView = ({ children }: PropsWithChildren) => (
  <View style={[styles.screen, useBottomEdgeStyle()]} testID="screen-container">
    <Image source={require('./greyBgVideo.svg')} contentFit="cover" style={StyleSheet.absoluteFill} />
    {children}
  </View>
);

const styles = StyleSheet.create({ screen: { flex: 1, backgroundColor: 'transparent' } });
