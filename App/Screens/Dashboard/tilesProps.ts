import type { UserWithoutTokens } from '../../Customer/appUser';
import type { Tile, VisibleContent } from '../../Customer/dashboardContent';
import type { Target } from '../../Navigation/contentTarget';

export interface TilesProps {
  user: UserWithoutTokens;
  /** Undefined until loaded. */
  content?: VisibleContent;
  /** Whether the content failed to load. `content` is then empty. */
  isContentMissing: boolean;
  openTarget: (target: Target) => void;
  openTile: (tile: Tile) => void;
}
