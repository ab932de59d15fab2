// Shared components for the operator's other apps and the gallery. Screens of this app import each component from its
// own file, because an import from here would load all of them at startup.
import { lazyComponent } from './Frame/lazyComponent';

export { BackgroundView } from './BackgroundView';
export { CollapsibleComponent } from './Controls/CollapsibleComponent';
export { CustomButton } from './Controls/CustomButton';
export { LocalizedText } from './Controls/LocalizedText';
export { ProgressBarComponent } from './Controls/ProgressBarComponent';
export { QLButton } from './Controls/QLButton';
export { RadioButton } from './Controls/RadioButton';
export { Calender } from './Forms/Calender';
export { DashboardHeader } from './Frame/DashboardHeader';
export { IdentitySelector } from './Identity/IdentitySelector';
export { IdentitySelectorButton } from './Identity/IdentitySelectorButton';
export { Loading } from './Notices/Loading';
export { Card } from './Tiles/Card';
export { CardComponent } from './Tiles/CardComponent';
export { DefaultCellViewer } from './Tiles/DefaultCellViewer';

export const BillingModalHoc = lazyComponent(() =>
  import('./Billing/BillingModalHoc').then((file) => file.BillingModalHoc),
);
export const CheckOut = lazyComponent(() => import('./Billing/CheckOut').then((file) => file.CheckOut));
export const EditUserData = lazyComponent(() => import('./Billing/EditUserData').then((file) => file.EditUserData));
export const FailurePayment = lazyComponent(() =>
  import('./Billing/paymentResults').then((file) => file.FailurePayment),
);
export const NegativeBillOverlay = lazyComponent(() =>
  import('./Billing/NegativeBillOverlay').then((file) => file.NegativeBillOverlay),
);
export const SuccessPayment = lazyComponent(() =>
  import('./Billing/paymentResults').then((file) => file.SuccessPayment),
);
export const PaymentBill = lazyComponent(() => import('./Billing/PaymentBill').then((file) => file.PaymentBill));
