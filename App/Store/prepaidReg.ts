import type { County } from '../Localisation/counties';
import type { Language } from '../Localisation/registrationTranslations';
import { digits, type Infer, list, number, optional, record, text } from './tools/schema';
import { noPayload, serverErrorPayload, slice } from './tools/slice';

export const registrationResponses = {
  idTypes: list(record({ id: number, country: text, name: text, type: text })),
  countries: list(record({ code: text, name: text })),
  /** Contains either the recognised document or an error. */
  recognition: record({
    document: optional(
      record({
        lastName: optional(text),
        firstName: optional(text),
        cnp: optional(digits),
        city: optional(text),
        county: optional(text),
        address: optional(text),
        dateOfBirth: optional(text),
        passportNumber: optional(digits),
        country: optional(text),
      }),
    ),
    failure: optional(record({ reason: optional(text) })),
    retriesLeft: optional(number),
  }),
};

/** `type` is "IdCard", "Passport" or "ResPermit". */
export type IdType = Infer<typeof registrationResponses.idTypes>[number];
export type IssuingCountry = Infer<typeof registrationResponses.countries>[number];
type Recognition = Infer<typeof registrationResponses.recognition>;

export type DocumentType = 'CI' | 'PASSPORT' | 'RESIDENCE_PERMIT';
/** Individual, company (through its legal representative), or foreign citizen. */
export type PersonType = 'PF' | 'PJ' | 'CS';

export interface OcrChoice {
  documentType: DocumentType;
  idType: number | null;
  personType: PersonType;
  needsBack?: boolean;
}

/** Without the prefix "data:image/jpeg;base64,". */
type Base64 = string;

export interface CompanyData {
  companyName: string;
  companyAddress: string;
  regCode: string;
  fileBase64: Base64;
}

export interface DocumentImages {
  idScanBase64: Base64;
  idScanBackBase64?: Base64;
}

/** Personal data for the back end. Which fields are sent depends on the document and the person type. */
export interface RegistrationForm {
  firstName: string;
  lastName: string;
  additionalAddress: string;
  front?: string;
  back?: string;
  cnp?: string;
  city?: string;
  county?: string;
  address?: string;
  passportNumber?: string;
  dateOfBirth?: string;
  country?: string;
}

/** Payment log key for a registration. `msisdn` is only set if another number is registered. */
export const registrationKey = (firstName = '', lastName = '', msisdn = '') =>
  `registration of ${firstName.trim()} ${lastName.trim()} ${msisdn}`;

const NO_COMPANY: CompanyData = { companyName: '', companyAddress: '', regCode: '', fileBase64: '' };

export interface UserData {
  lastname?: string;
  firstname?: string;
  cnp?: string | null;
  city?: string;
  /** Text read from the document, or the county that the user selected. */
  county?: string | County;
  address?: string;
  additionalAddress: string;
  idSeries: string;
  dob: string;
  issuerCountry: string;
  dateOfBirth?: string;
  passportNumber?: string;
  country?: IssuingCountry | '';
  msisdn: string;
  keepMsisdn: boolean;
  idScanBase64: Base64;
  idScanBackBase64: Base64;
}

export const INITIAL_STATE = {
  /** Language of the registration. The rest of the app is always in Romanian. */
  language: 'ro' as Language,
  retriesLeft: 0 as number | undefined,
  loading: false,
  /** Whether the personal data is being sent. Another request may reset `loading` in the meantime. */
  isRegistering: false,
  /** Whether the sheet for choosing a document is open. */
  isModalVisible: false,
  /** Selected tab of that sheet. */
  customScene: null as number | null,
  /** Null if the check failed. */
  isMsisdnPrePaidQrl: false as boolean | null,
  idType: null as number | null,
  /** Whether the photo is shown for approval. */
  cameraScreenIsModalVisible: false,
  documentType: null as DocumentType | null,
  personType: null as PersonType | null,
  needsBack: false,
  /** Whether the front of a two-sided document was approved. */
  isFrontIdImageStored: false,
  companyData: NO_COMPANY,
  /** `roId` and `roResPermId` are the IDs of the Romanian identity card and residence permit. */
  torpData: { idTypes: [] as IdType[], roId: null as number | null, roResPermId: null as number | null },
  userData: {
    lastname: '',
    firstname: '',
    cnp: null,
    city: '',
    county: { code: '', name: '' },
    additionalAddress: '',
    idSeries: '',
    dob: '',
    issuerCountry: '',
    msisdn: '',
    keepMsisdn: false,
    idScanBase64: '',
    idScanBackBase64: '',
  } as UserData,
  /** Last error. For a document, the reason why the back end couldn't read it. */
  serverError: null as unknown,
  /** Whether the document was read and can be scanned again. If not, the user can edit the form. */
  ocrStatus: false,
  countriesListData: [] as IssuingCountry[],
};
type State = Readonly<typeof INITIAL_STATE>;
export type ChosenDocument = Pick<State, 'documentType' | 'idType' | 'personType'>;

const ROMANIA = 'ROU';

function toIdTypesState(allTypes: IdType[]) {
  const idTypes = allTypes.filter(({ id }) => id > 0);
  const romanian = (name: string) => idTypes.find((type) => type.country === ROMANIA && type.name === name)?.id ?? null;
  return { idTypes, roId: romanian('Identity Card'), roResPermId: romanian('Resident Permit - TD1') };
}

function mergeRecognisedData({ userData, countriesListData }: State, { document = {} }: Recognition): UserData {
  const { lastName, firstName, cnp, city, county, address, dateOfBirth, passportNumber, country } = document;
  return {
    ...userData,
    ...{ lastname: lastName, firstname: firstName, cnp, city, county, address, dateOfBirth, passportNumber },
    country: country && (countriesListData.find(({ code }) => code === country) ?? ''),
  };
}

/** Error response of the back end, or a failed request. */
interface OcrFailure {
  failure?: { reason?: string };
  errorMessage?: string;
  message?: string;
  retriesLeft?: number;
}

function getFailureReason(serverError: OcrFailure) {
  if (serverError.failure) return serverError.failure.reason;
  return serverError.errorMessage ?? serverError.message ?? serverError;
}

const endLoading = (_: State, { serverError }: { serverError: unknown }) => ({ loading: false, serverError });

export const {
  Types: PrepaidRegTypes,
  Actions: PrepaidRegActions,
  Selectors,
  reducer: prepaidRegReducer,
} = slice('prepaidReg', INITIAL_STATE, (on) => ({
  changeLanguage: on(
    (language: Language) => ({ language }),
    (_, { language }) => ({ language }),
  ),

  // Closing the sheet also ends the wait for a company's registration.
  toggleModal: on(noPayload, ({ isModalVisible }) => ({ isModalVisible: !isModalVisible, loading: false })),
  closeModal: on(noPayload, { isModalVisible: false, loading: false }),
  openCameraModal: on(noPayload, { cameraScreenIsModalVisible: true }),
  closeCameraModal: on(noPayload, { cameraScreenIsModalVisible: false }),
  setCustomScenePpr: on(
    (index: number) => ({ index }),
    (_, { index }) => ({ customScene: index }),
  ),

  getIdTypesTorp: on(noPayload, { loading: true }),
  setIdTypesTorp: on(
    (payload: IdType[]) => ({ payload }),
    (_, { payload }) => ({ torpData: toIdTypesState(payload), loading: false, isModalVisible: true }),
  ),
  setIdTypesTorpError: on(serverErrorPayload, endLoading),

  getCountriesListAttempt: on(noPayload, { loading: true }),
  getCountriesListSuccess: on(
    (payload: IssuingCountry[]) => ({ payload }),
    (_, { payload }) => ({ countriesListData: payload.filter(({ code }) => code !== ROMANIA), loading: false }),
  ),
  getCountriesListError: on(serverErrorPayload, endLoading),

  /** The previous data is no longer being registered. */
  updateCompanyData: on(
    (formData: CompanyData) => ({ formData }),
    (_, { formData: { companyName, companyAddress, regCode, fileBase64 } }) => ({
      companyData: { companyName, companyAddress, regCode, fileBase64 },
      loading: false,
    }),
  ),
  registerCuiAttempt: on(
    (formData: CompanyData & OcrChoice) => ({ formData }),
    (_, { formData: { idType, documentType, personType, companyName, companyAddress, regCode, fileBase64 } }) => ({
      loading: true,
      companyData: { companyName, companyAddress, regCode, fileBase64 },
      idType,
      documentType,
      personType,
    }),
  ),
  registerCuiSuccess: on(noPayload, { loading: false, isModalVisible: false }),
  registerCuiError: on(serverErrorPayload, endLoading),

  // Every scan begins with the front, so discard the front of an earlier one.
  updateOcrChoice: on(
    (payload: OcrChoice) => ({ payload }),
    (_, { payload: { idType, documentType, personType, needsBack = false } }) => ({
      ...{ idType, documentType, personType, needsBack },
      isModalVisible: false,
      isFrontIdImageStored: false,
    }),
  ),
  storeFrontIdImage: on(
    (idScanBase64: Base64) => ({ idScanBase64 }),
    ({ userData }, { idScanBase64 }) => ({ userData: { ...userData, idScanBase64 }, isFrontIdImageStored: true }),
  ),
  startOcrAttempt: on((payload: DocumentImages) => ({ payload }), { loading: true, isModalVisible: false }),
  startOcrSuccess: on(
    (payload: Recognition) => ({ payload }),
    (state, { payload }) => ({
      userData: mergeRecognisedData(state, payload),
      retriesLeft: payload.retriesLeft,
      ocrStatus: (payload.retriesLeft ?? 0) > 0,
      loading: false,
      serverError: null,
      isFrontIdImageStored: false,
    }),
  ),
  startOcrError: on(
    (serverError: OcrFailure) => ({ serverError }),
    (_, { serverError }) => ({
      serverError: getFailureReason(serverError),
      retriesLeft: serverError.retriesLeft,
      ocrStatus: false,
      loading: false,
      isModalVisible: false,
      isFrontIdImageStored: false,
    }),
  ),

  isPrePaidQuoAttempt: on((phoneNumber: string) => ({ phoneNumber }), { loading: true }),
  isPrePaidQuoSuccess: on((payload?: unknown) => ({ payload }), { isMsisdnPrePaidQrl: true, loading: false }),
  isPrePaidQuoError: on(
    (serverError: string, isRefused = true) => ({ serverError, isRefused }),
    (_, { serverError, isRefused }) => ({ isMsisdnPrePaidQrl: isRefused ? false : null, serverError, loading: false }),
  ),
  prSaveMsisdn: on(
    (msisdn: string) => ({ msisdn }),
    ({ userData }, { msisdn }) => ({ userData: { ...userData, msisdn } }),
  ),
  prUpdateMsisdn: on(
    (keepMsisdn: boolean, msisdn: string) => ({ keepMsisdn, msisdn }),
    ({ userData }, { keepMsisdn, msisdn }) => ({ userData: { ...userData, keepMsisdn, msisdn } }),
  ),

  finishRegistrationAttempt: on((formData: RegistrationForm) => ({ formData }), { loading: true, isRegistering: true }),
  /** Keeps the personal data for another registration, but not the photos. */
  finishRegistrationSuccess: on(
    (response?: unknown) => ({ response }),
    ({ userData, companyData }) => ({
      loading: false,
      isRegistering: false,
      userData: { ...userData, idScanBase64: '', idScanBackBase64: '' },
      companyData: { ...companyData, fileBase64: '' },
    }),
  ),
  finishRegistrationError: on(serverErrorPayload, (_, { serverError }) => ({
    loading: false,
    isRegistering: false,
    serverError,
  })),
}));

interface Root {
  prepaidReg: State;
}

export const PrepaidRegSelectors = {
  ...Selectors,
  selectModalVisibility: Selectors.selectIsModalVisible,
  selectCameraScreenModalVisibility: Selectors.selectCameraScreenIsModalVisible,
  selectisPrePaidQrl: Selectors.selectIsMsisdnPrePaidQrl,
  selectCountries: Selectors.selectCountriesListData,
  selectMsisdn: ({ prepaidReg }: Root) => prepaidReg.userData.msisdn,
  selectFrontImage: ({ prepaidReg }: Root) => prepaidReg.userData.idScanBase64,
  selectBackImage: ({ prepaidReg }: Root) => prepaidReg.userData.idScanBackBase64,
  selectIdTypes: ({ prepaidReg }: Root) => prepaidReg.torpData.idTypes,
  selectRoIdCode: ({ prepaidReg }: Root) => prepaidReg.torpData.roId,
  selectRoResPermIdCode: ({ prepaidReg }: Root) => prepaidReg.torpData.roResPermId,
};
