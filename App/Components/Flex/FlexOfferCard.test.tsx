import { render, screen } from '@testing-library/react-native';
import { Image } from 'expo-image';
import { FlexOfferCard } from './FlexOfferCard';
import { flexImages } from './flexImages';

const benefit = (attributeName: string) => ({ attributeName, attributeValue: '10 GB' });

test.each([
  ['an icon and a line, but no tile', 'Roaming;În UE', 2, false],
  ['nothing for another kind of roaming', 'RoamingExtra;În UE', 0, false],
  ['a tile for other benefits', 'Internet;În UE', 0, true],
])('shows %s', (_, attributeName, iconCount, hasTile) => {
  render(<FlexOfferCard name="Flex 7" productAttributes={[benefit(attributeName)]} toggleDetails onPress={() => {}} />);
  const icons = screen.UNSAFE_queryAllByType(Image).filter(({ props }) => props.source === flexImages.roaming);
  expect(icons).toHaveLength(iconCount);
  expect(screen.queryAllByText('ÎN UE')).toHaveLength(hasTile ? 1 : 0);
});
