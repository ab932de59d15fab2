import { View } from 'react-native';
import { ImageTile } from './ImageTile';
import { layoutStyles } from './layout';
import { MissingContent } from './MissingContent';
import { PaymentPlaceholder } from './Placeholders';
import type { TilesProps } from './tilesProps';

/** Game tile, as tall as the two shortcut tiles next to it. Without a game, these take the full width. */
export function GameTile({ content, isContentMissing, openTile }: TilesProps) {
  if (content && !isContentMissing && !content.gamification?.imageURL) return null;
  return (
    <View style={layoutStyles.column}>
      {!content && <PaymentPlaceholder />}
      {isContentMissing && <MissingContent />}
      <ImageTile tile={content?.gamification} testID="dashboard-PaymentCardTouchable" onPress={openTile} />
    </View>
  );
}
