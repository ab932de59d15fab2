import type { AppUser } from '../../Customer/appUser';
import type { CustomerContent, Tile } from '../../Customer/dashboardContent';
import type { Target } from '../../Navigation/contentTarget';

export interface TilesProps {
  user: AppUser;
  /** Undefined until loaded. */
  content?: CustomerContent;
  /** Whether the content failed to load. `content` is then empty. */
  isContentMissing: boolean;
  openTarget: (target: Target) => void;
  openTile: (tile: Tile) => void;
}
