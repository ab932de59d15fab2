// Used only by the operator's other apps.
import type { ComponentProps } from 'react';
import { type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';
import { FoundationTheme } from 'rn-qlx-foundation';
import { Lottie } from 'rn-qlx-foundation/Components/Lottie/Lottie';
import { type AnimationType, AnimationTypes, getAnimationSource } from './animations';

interface Props extends Omit<ComponentProps<typeof Lottie>, 'source' | 'style'> {
  type?: AnimationType;
  /** Your own animation, for the type "custom". */
  source?: object;
  containerStyle?: StyleProp<ViewStyle>;
  playerStyle?: StyleProp<ViewStyle>;
  playerTestID?: string;
}

export function BillingAnimation({
  type = AnimationTypes.spinner,
  source,
  containerStyle,
  playerStyle,
  playerTestID,
  ...player
}: Props) {
  const animation = getAnimationSource(type, FoundationTheme.useTheme(), source);
  return (
    <View testID={playerTestID} style={containerStyle}>
      {animation && <Lottie {...player} source={animation} style={[styles.player, playerStyle]} />}
    </View>
  );
}

const styles = StyleSheet.create({ player: { width: 31, height: 31 } });
