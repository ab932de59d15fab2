import { Image } from 'expo-image';
import { Animated } from 'react-native';
import { useToggleAnimation } from 'rn-qlx-foundation/Components/animation';
import { Images } from '../../Theme/Images';

export function Chevron({ isUp }: { isUp: boolean }) {
  const rotate = useToggleAnimation(isUp, 200).interpolate({ inputRange: [0, 1], outputRange: ['0deg', '180deg'] });
  return (
    <Animated.View style={{ transform: [{ rotate }] }}>
      <Image source={Images.isChevronDownRed} style={{ width: 24, height: 24 }} />
    </Animated.View>
  );
}
