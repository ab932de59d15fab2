import { COUNTIES, type County } from '../../Localisation/counties';
import { toSearchText } from '../../Localisation/removeDiacritics';
import type { PickedFile } from '../../Platform/pickers';
import type { DocumentType, IssuingCountry, PersonType, RegistrationForm, UserData } from '../../Store/prepaidReg';
import { formatDateLineFormat, readDay } from './formatDate';

/** Which document whose data are entered, and whether by hand. */
export interface Occasion {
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
  formattedDob?: Date;
  issuerCountry?: IssuingCountry;
  additionalAddress: string;
  fileName?: PickedFile;
  fileNameBack?: PickedFile;
}
export type Field = keyof PersonalData;
/** By field the path of the text that says what is wrong. */
export type Errors = Partial<Record<Field, string>>;

/** A document names a county, the picker knows them by code. */
function readCounty(county: UserData['county'] = ''): County | undefined {
  if (typeof county === 'object') return county.name ? county : undefined;
  const known = COUNTIES.find(({ name }) => toSearchText(name) === toSearchText(county));
  return known ?? (county ? { code: '', name: county } : undefined);
}

/** What was read of the document, or entered before. */
export const startFrom = (data: UserData): PersonalData => ({
  lastname: data.lastname ?? '',
  firstname: data.firstname ?? '',
  cnp: data.cnp ?? '',
  address: data.address ?? '',
  county: readCounty(data.county),
  city: data.city ?? '',
  idSeries: data.passportNumber ?? '',
  formattedDob: readDay(data.dateOfBirth),
  issuerCountry: data.country || undefined,
  additionalAddress: data.additionalAddress,
});

export const isPassport = ({ documentType }: Occasion) => documentType === 'PASSPORT';
/** A foreigner's documents say no address in Romania. */
export const hasAddress = ({ documentType, personType }: Occasion) => documentType === 'CI' && personType !== 'CS';
export const hasBack = (occasion: Occasion) => !isPassport(occasion) && occasion.personType === 'CS';

const requiredFields = (occasion: Occasion): Field[] => [
  'lastname',
  'firstname',
  ...(isPassport(occasion) ? (['idSeries', 'formattedDob', 'issuerCountry'] as const) : (['cnp'] as const)),
  ...(hasAddress(occasion) ? (['address', 'county', 'city'] as const) : []),
  ...(occasion.isEditable ? (['fileName'] as const) : []),
  ...(occasion.isEditable && hasBack(occasion) ? (['fileNameBack'] as const) : []),
];

export function errorOf(field: Field, data: PersonalData, { isEditable }: Occasion): string | undefined {
  const value = data[field];
  // Typed cities are looked for in a county by its code.
  const isMissing = field === 'county' && isEditable ? !data.county?.code : !value;
  if (isMissing) return `${field}.field.empty`;
  return field === 'cnp' && data.cnp.length !== 13 ? 'cnp.field.invalidLength' : undefined;
}

export const errorsIn = (data: PersonalData, occasion: Occasion): Errors =>
  Object.fromEntries(
    requiredFields(occasion).flatMap((field) => {
      const error = errorOf(field, data, occasion);
      return error ? [[field, error]] : [];
    }),
  );

/** Of whatever kind the picture is. */
const asImage = (file?: PickedFile) => file && `data:image/png;base64,${file.base64}`;

/** What the back end is sent. */
export const formDataOf = (data: PersonalData, occasion: Occasion): RegistrationForm => ({
  firstName: data.firstname,
  lastName: data.lastname,
  additionalAddress: data.additionalAddress,
  ...(occasion.isEditable && { front: asImage(data.fileName) }),
  ...(occasion.isEditable && hasBack(occasion) && { back: asImage(data.fileNameBack) }),
  ...(isPassport(occasion)
    ? {
        passportNumber: data.idSeries,
        dateOfBirth: data.formattedDob && formatDateLineFormat(data.formattedDob),
        country: data.issuerCountry?.code,
      }
    : { cnp: data.cnp }),
  ...(hasAddress(occasion) && { city: data.city, county: data.county?.name, address: data.address }),
});
