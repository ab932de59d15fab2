import type { FormField } from '../../Components/Forms/getFieldError';
import type { PickedFile } from '../../Platform/pickers';
import type { Journey } from '../../Store/flow';
import type { FlowType } from '../../Store/profile';
import type { CartPurchase } from '../../Store/purchase';
import type { BillFile } from '../../Store/upload';

const ADDRESS_FIELDS = ['addressLine', 'county', 'city'] as const;
export const NAME_FIELDS = ['firstName', 'lastName'] as const;
export const BILL_FIELDS = ['invoice1', 'invoice2', 'invoice3'] as const;

export function getDeliveryRequirements(
  { kind, hasContract, isNewNumber, isNumberPrepaid }: CartPurchase,
  appFlow: Journey | null,
) {
  const hasPhoto = hasContract && (appFlow === 'MNP' || appFlow === 'MFP');
  const hasBills = hasContract && appFlow === 'MNP' && !isNumberPrepaid && !isNewNumber;
  const needsNames = !isNewNumber && !(appFlow === 'MNP' && isNumberPrepaid);
  const fields: FormField[] = [...(needsNames ? NAME_FIELDS : []), ...ADDRESS_FIELDS, ...(hasBills ? BILL_FIELDS : [])];
  const stage: FlowType = isNewNumber || kind === 'sim' || kind === 'router' ? 'shipping' : 'RET';
  return { hasNames: !isNewNumber, hasPhoto, hasBills, fields, stage };
}

const MAX_NAME_LENGTH = 15;

/** "Factura_septembrie.pdf" → "Factura_septemb...pdf" */
function shortenFileName(name: string, extension?: string) {
  const [, base, ownExtension = ''] = /^(.*?)(\.[^.]*)?$/s.exec(name) ?? [];
  return (base.length > MAX_NAME_LENGTH ? `${base.slice(0, MAX_NAME_LENGTH)}..` : base) + (extension ?? ownExtension);
}

/** Always labelled as PNG. The storage detects the real format. */
export const toPhoto = ({ name, base64 }: PickedFile) => ({
  imageBase64: `data:image/png;base64,${base64}`,
  imageName: shortenFileName(name),
});
export const toBill = ({ name, base64 }: PickedFile, index: number): BillFile => ({
  encoded: `data:application/pdf;base64,${base64}`,
  fileName: shortenFileName(name, '.pdf'),
  index,
});
