import { isCnp } from '../../Components/Forms/fieldRules';
import { COUNTIES, type County } from '../../Localisation/counties';
import { toSearchText } from '../../Localisation/removeDiacritics';
import type { PickedFile } from '../../Platform/pickers';
import type { DocumentType, IssuingCountry, PersonType, RegistrationForm, UserData } from '../../Store/prepaidReg';

/** `isEditable` is set if the user enters the data by hand. */
export interface DocumentInfo {
  documentType: DocumentType | null;
  personType: PersonType | null;
  isEditable: boolean;
}

export interface PersonalData {
  lastname: string;
  firstname: string;
  cnp: string;
  address: string;
  county?: County;
  city: string;
  idSeries: string;
  /** In the format YYYY-MM-DD. A `Date` would be the previous day after a flight to the west. */
  formattedDob?: string;
  issuerCountry?: IssuingCountry;
  additionalAddress: string;
  fileName?: PickedFile;
  fileNameBack?: PickedFile;
}
export type Field = keyof PersonalData;
/** Paths of the errors' texts, keyed by field. */
export type Errors = Partial<Record<Field, string>>;

/** Keeps the county's name as it was read from the document. Its code is empty if the county is unknown. */
function parseCounty(county: UserData['county'] = ''): County | undefined {
  if (typeof county === 'object') return county.name ? county : undefined;
  const knownCounty = COUNTIES.find(({ name }) => toSearchText(name) === toSearchText(county));
  return county ? { code: knownCounty?.code ?? '', name: county } : undefined;
}

export const toPersonalData = (data: UserData): PersonalData => ({
  lastname: data.lastname ?? '',
  firstname: data.firstname ?? '',
  cnp: data.cnp ?? '',
  address: data.address ?? '',
  county: parseCounty(data.county),
  city: data.city ?? '',
  idSeries: data.passportNumber ?? '',
  formattedDob: /^\d{4}-\d\d-\d\d/.exec(data.dateOfBirth ?? '')?.[0],
  issuerCountry: data.country || undefined,
  additionalAddress: data.additionalAddress,
});

export const isPassport = ({ documentType }: DocumentInfo) => documentType === 'PASSPORT';
/** Documents of foreign citizens contain no address in Romania. */
export const hasAddress = ({ documentType, personType }: DocumentInfo) => documentType === 'CI' && personType !== 'CS';
export const hasBackSide = (documentInfo: DocumentInfo) =>
  !isPassport(documentInfo) && documentInfo.personType === 'CS';

const requiredFields = (documentInfo: DocumentInfo): Field[] => [
  'lastname',
  'firstname',
  ...(isPassport(documentInfo) ? (['idSeries', 'formattedDob', 'issuerCountry'] as const) : (['cnp'] as const)),
  ...(hasAddress(documentInfo) ? (['address', 'county', 'city'] as const) : []),
  ...(documentInfo.isEditable ? (['fileName'] as const) : []),
  ...(documentInfo.isEditable && hasBackSide(documentInfo) ? (['fileNameBack'] as const) : []),
];

export function validateField(field: Field, data: PersonalData, { isEditable }: DocumentInfo): string | undefined {
  // The search for cities needs the county's code.
  const value = field === 'county' ? data.county?.[isEditable ? 'code' : 'name'] : data[field];
  if (!value) return `${field}.field.empty`;
  return field === 'cnp' && !/^\d{13}$/.test(data.cnp) ? 'cnp.field.invalidLength' : undefined;
}

export const validatePersonalData = (data: PersonalData, documentInfo: DocumentInfo): Errors =>
  Object.fromEntries(
    requiredFields(documentInfo).flatMap((field) => {
      const error = validateField(field, data, documentInfo);
      return error ? [[field, error]] : [];
    }),
  );

/**
 * Returns the fields that the user can fill in or correct because they weren't read correctly from the document. For
 * example, electronic identity cards have no address printed on them.
 */
export function findUnreadFields(data: PersonalData, documentInfo: DocumentInfo): Field[] {
  const fields = Object.keys(validatePersonalData(data, documentInfo)) as Field[];
  if (fields.includes('city') && !data.county?.code) fields.push('county'); // the search for cities needs it
  if (!isCnp(data.cnp)) fields.push('cnp');
  return fields;
}

/** Always labelled as PNG, whatever the photo's format. */
const toImageUrl = (file?: PickedFile) => file && `data:image/png;base64,${file.base64}`;

export const toRegistrationForm = (data: PersonalData, documentInfo: DocumentInfo): RegistrationForm => ({
  firstName: data.firstname,
  lastName: data.lastname,
  additionalAddress: data.additionalAddress,
  ...(documentInfo.isEditable && { front: toImageUrl(data.fileName) }),
  ...(documentInfo.isEditable && hasBackSide(documentInfo) && { back: toImageUrl(data.fileNameBack) }),
  ...(isPassport(documentInfo)
    ? {
        passportNumber: data.idSeries,
        dateOfBirth: data.formattedDob,
        country: data.issuerCountry?.code,
      }
    : { cnp: data.cnp }),
  ...(hasAddress(documentInfo) && { city: data.city, county: data.county?.name, address: data.address }),
});
