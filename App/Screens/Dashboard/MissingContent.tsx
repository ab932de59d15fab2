import { ErrorCard } from '../../Components/Notices/ErrorCard';
import { appStrings } from '../../Localisation/appStrings';
import { loadDashboard } from './loadDashboard';

export const MissingContent = () => (
  <ErrorCard
    isTile
    message={appStrings.dashboard.PaymentCardError}
    retryText={appStrings.COMMON.tryAgain}
    onRetry={loadDashboard}
  />
);
