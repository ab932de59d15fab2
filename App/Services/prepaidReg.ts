import {
  type ChosenDocument,
  type CompanyData,
  type DocumentImages,
  type RegistrationForm,
  registrationResponses,
} from '../Store/prepaidReg';
import { anything } from '../Store/tools/schema';
import { payload, request, UPLOAD_TIMEOUT_MS } from './http/request';

const PATH = '/api/prepaid-registration';

const PrepaidRegEndpoints = {
  idTypes: `${PATH}/id-types`,
  countries: `${PATH}/countries`,
  company: `${PATH}/company`,
  recognition: `${PATH}/recognition`,
  checkNumber: `${PATH}/check-number`,
  finish: `${PATH}/finish`,
};

const post = (url: string, data: object) => ({ method: 'post', url, data });
const upload = (url: string, data: object) => ({ ...post(url, data), timeout: UPLOAD_TIMEOUT_MS });

export const prepaidRegApi = {
  getIdTypes: () =>
    request('primeClient', { url: PrepaidRegEndpoints.idTypes }, payload(registrationResponses.idTypes)),
  getCountries: () =>
    request('primeClient', { url: PrepaidRegEndpoints.countries }, payload(registrationResponses.countries)),
  registerCompany: ({ companyName, companyAddress, regCode, fileBase64 }: CompanyData) =>
    request(
      'primeClient',
      upload(PrepaidRegEndpoints.company, { companyName, companyAddress, regCode, fileBase64 }),
      payload(anything),
    ),
  recognise: (photos: DocumentImages, { documentType, idType, personType }: ChosenDocument) =>
    request(
      'primeClient',
      upload(PrepaidRegEndpoints.recognition, { documentType, idType, personType, ...photos }),
      payload(registrationResponses.recognition),
    ),
  /** Throws if this isn't a prepaid number of the operator. `getPhoneNumber` includes the country code. */
  checkNumber: (phoneNumber: string) =>
    request('primeClient', post(PrepaidRegEndpoints.checkNumber, { phoneNumber }), payload(anything)),
  finish: (form: RegistrationForm & ChosenDocument) =>
    request('primeClient', upload(PrepaidRegEndpoints.finish, form), payload(anything)),
};
