import type { FormField } from '../../Components/Forms/getFieldError';
import type { PickedFile } from '../../Platform/pickers';
import type { Journey } from '../../Store/flow';
import type { FlowType } from '../../Store/profile';
import type { CartPurchase } from '../../Store/purchase';
import type { BillFile } from '../../Store/upload';

const ADDRESS = ['addressLine', 'county', 'city'] as const;
export const NAMES = ['firstName', 'lastName'] as const;
export const BILLS = ['invoice1', 'invoice2', 'invoice3'] as const;

/** What the delivery form asks for, by what is bought and by whose number it is for. */
export function askedFor({ kind, hasContract, isNewNumber, isNumberPrepaid }: CartPurchase, journey: Journey | null) {
  const hasPhoto = hasContract && (journey === 'MNP' || journey === 'MFP');
  const hasBills = hasContract && journey === 'MNP' && !isNumberPrepaid && !isNewNumber;
  const needsNames = !isNewNumber && !(journey === 'MNP' && isNumberPrepaid);
  const fields: FormField[] = [...(needsNames ? NAMES : []), ...ADDRESS, ...(hasBills ? BILLS : [])];
  const stage: FlowType = isNewNumber || kind === 'sim' || kind === 'router' ? 'shipping' : 'RET';
  return { hasNames: !isNewNumber, hasPhoto, hasBills, fields, stage };
}

const LONGEST_NAME = 15;

/** "Factura_septemb...pdf" */
function shownName(name: string, extension?: string) {
  const [, base, ownExtension = ''] = /^(.*?)(\.[^.]*)?$/s.exec(name) ?? [];
  return (base.length > LONGEST_NAME ? `${base.slice(0, LONGEST_NAME)}..` : base) + (extension ?? ownExtension);
}

/** The storage is told that it is a PNG, whatever the phone's format: it looks for itself. */
export const photoOf = ({ name, base64 }: PickedFile) => ({
  imageBase64: `data:image/png;base64,${base64}`,
  imageName: shownName(name),
});
export const billFile = ({ name, base64 }: PickedFile, index: number): BillFile => ({
  encoded: `data:application/pdf;base64,${base64}`,
  fileName: shownName(name, '.pdf'),
  index,
});
