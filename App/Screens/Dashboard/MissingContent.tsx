import { TileError } from '../../Components/Notices/TileError';
import { appStrings } from '../../Localisation/appStrings';
import { load } from './load';

/** Stands where the operator's content would. */
export const MissingContent = () => (
  <TileError message={appStrings.dashboard.PaymentCardError} retryText={appStrings.COMMON.tryAgain} onRetry={load} />
);
