// Shared components for the operator's other apps and the gallery. Screens of this app import each component from its
// own file, because an import from here would load all of them at startup.
import { lazyComponent } from 'rn-qlx-foundation/Components/lazyComponent';

export { BackgroundView } from '../Components/BackgroundView';
export { CollapsibleComponent } from '../Components/Controls/CollapsibleComponent';
export { LocalizedText } from '../Components/Controls/LocalizedText';
export { ProgressBarComponent } from '../Components/Controls/ProgressBarComponent';
export { RadioButton } from '../Components/Controls/RadioButton';
export { Calender } from '../Components/Forms/Calender';
export { IdentitySelector } from '../Components/Identity/IdentitySelector';
export { Loading } from '../Components/Notices/Loading';
export { CardComponent } from '../Screens/Dashboard/CardComponent';
export { IdentitySelectorButton } from '../Screens/Dashboard/IdentitySelectorButton';
export { Card } from './Card';
export { CustomButton } from './CustomButton';
export { DashboardHeader } from './DashboardHeader';
export { DefaultCellViewer } from './DefaultCellViewer';
export { QLButton } from './QLButton';

export const BillingModalHoc = lazyComponent(() =>
  import('../Screens/Billing/BillingModalHoc').then((file) => file.BillingModalHoc),
);
export const CheckOut = lazyComponent(() => import('../Screens/Billing/CheckOut').then((file) => file.CheckOut));
export const EditUserData = lazyComponent(() =>
  import('../Screens/Billing/EditUserData').then((file) => file.EditUserData),
);
export const FailurePayment = lazyComponent(() =>
  import('../Screens/Billing/paymentResults').then((file) => file.FailurePayment),
);
export const NegativeBillOverlay = lazyComponent(() =>
  import('../Screens/Billing/NegativeBillOverlay').then((file) => file.NegativeBillOverlay),
);
export const SuccessPayment = lazyComponent(() =>
  import('../Screens/Billing/paymentResults').then((file) => file.SuccessPayment),
);
export const PaymentBill = lazyComponent(() => import('./PaymentBill').then((file) => file.PaymentBill));
