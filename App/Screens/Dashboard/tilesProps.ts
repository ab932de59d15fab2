import type { AppUser } from '../../Customer/appUser';
import type { CustomerContent, Tile } from '../../Customer/dashboardContent';
import type { Target } from './targets';

export interface TilesProps {
  user: AppUser;
  /** Absent until it has been loaded. */
  content?: CustomerContent;
  open: (target: Target) => void;
  openItem: (tile: Tile) => void;
  onRetry: () => void;
}
