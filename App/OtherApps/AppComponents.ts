// Shared components for the operator's other apps and the gallery. Screens of this app import each component from its
// own file, because an import from here would load all of them at startup.
import { lazyComponent } from 'rn-qlx-foundation/Components/lazyComponent';

export { BackgroundView } from '../Components/BackgroundView';
export { CollapsibleComponent } from '../Components/Controls/CollapsibleComponent';
export { LocalizedText } from '../Components/Controls/LocalizedText';
export { ProgressBarComponent } from '../Components/Controls/ProgressBarComponent';
export { RadioButton } from '../Components/Controls/RadioButton';
export { Calender } from '../Components/Forms/Calender';
export { IdentityDropdowns } from '../Components/Identity/IdentityDropdowns';
export { IdentityList } from '../Components/Identity/IdentityList';
export { IdentitySelector } from '../Components/Identity/IdentitySelector';
export { IdentitySelectorErrorOveraly } from '../Components/Identity/IdentitySelectorErrorOveraly';
export { IdentitySubscribers } from '../Components/Identity/IdentitySubscribers';
export { Loading } from '../Components/Notices/Loading';
export { CardComponent } from '../Screens/Dashboard/CardComponent';
export { IdentitySelectorButton } from '../Screens/Dashboard/IdentitySelectorButton';
export { RoamingErrorContainer } from '../Screens/Roaming/RoamingErrorContainer';
export { Card } from './Card';
export { CustomButton } from './CustomButton';
export { DashboardHeader } from './DashboardHeader';
export { DefaultCellViewer } from './DefaultCellViewer';
export { MsisdnRow } from './MsisdnRow';
export { OffersComponent } from './OffersComponent';
export { QLButton } from './QLButton';

/** Placeholder of sheets, which are closed at first. */
const showNothing = () => null;

export const AdobeTargetOverlay = lazyComponent(
  () => import('../Screens/Dashboard/AdobeTargetOverlay').then((file) => file.AdobeTargetOverlay),
  showNothing,
);
export const BillingModalHoc = lazyComponent(
  () => import('../Screens/Billing/BillingModalHoc').then((file) => file.BillingModalHoc),
  showNothing,
);
export const CheckOut = lazyComponent(() => import('../Screens/Billing/CheckOut').then((file) => file.CheckOut));
export const ConfirmationOverlay = lazyComponent(
  () => import('../Screens/Roaming/ConfirmationOverlay').then((file) => file.ConfirmationOverlay),
  showNothing,
);
export const EditUserData = lazyComponent(() =>
  import('../Screens/Billing/EditUserData').then((file) => file.EditUserData),
);
export const FailurePayment = lazyComponent(() =>
  import('../Screens/Billing/paymentResults').then((file) => file.FailurePayment),
);
export const FAQOverlay = lazyComponent(() => import('./FAQOverlay').then((file) => file.FAQOverlay), showNothing);
export const NegativeBillOverlay = lazyComponent(
  () => import('../Screens/Billing/NegativeBillOverlay').then((file) => file.NegativeBillOverlay),
  showNothing,
);
export const PaymentOverlay = lazyComponent(
  () => import('../Screens/Roaming/PaymentOverlay').then((file) => file.PaymentOverlay),
  showNothing,
);
export const SuccessPayment = lazyComponent(() =>
  import('../Screens/Billing/paymentResults').then((file) => file.SuccessPayment),
);
export const PaymentBill = lazyComponent(() => import('./PaymentBill').then((file) => file.PaymentBill), showNothing);
