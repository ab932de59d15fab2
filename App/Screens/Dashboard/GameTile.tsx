import { View } from 'react-native';
import { layoutStyles } from './layout';
import { MissingContent } from './MissingContent';
import { PictureTile } from './PictureTile';
import { PaymentPlaceholder } from './Placeholders';
import type { TilesProps } from './tilesProps';

/** The game, as high as both tiles beside it; without one these take its place. */
export function GameTile({ content, isContentMissing, openTile }: TilesProps) {
  if (content && !isContentMissing && !content.gamification?.imageURL) return null;
  return (
    <View style={layoutStyles.column}>
      {!content && <PaymentPlaceholder />}
      {isContentMissing && <MissingContent />}
      <PictureTile tile={content?.gamification} testID="dashboard-PaymentCardTouchable" onPress={openTile} />
    </View>
  );
}
