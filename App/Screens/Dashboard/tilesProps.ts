import type { AppUser } from '../../Customer/appUser';
import type { CustomerContent, Tile } from '../../Customer/dashboardContent';
import type { Target } from '../../Navigation/contentTarget';

export interface TilesProps {
  user: AppUser;
  /** Absent until it has been loaded. */
  content?: CustomerContent;
  /** It couldn't be had: `content` is empty. */
  isContentMissing: boolean;
  openTarget: (target: Target) => void;
  openTile: (tile: Tile) => void;
}
