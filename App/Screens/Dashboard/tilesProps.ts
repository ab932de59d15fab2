import type { CustomerContent, Tile } from '../../Services/dashboardContent';
import type { AppUser } from '../../Store/appUser';
import type { Target } from './targets';

export interface TilesProps {
  user: AppUser;
  /** Absent until it has been loaded. */
  content?: CustomerContent;
  open: (target: Target) => void;
  openItem: (tile: Tile) => void;
  onRetry: () => void;
}
