import type { County } from '../Localisation/counties';
import { noPayload, serverErrorPayload, slice } from './tools/slice';

/** A defective phone, and the address where it is collected. */
export interface ServiceForm {
  phoneVendor: string;
  model: string;
  imei: string;
  invoiceAcquisitionNumber: string;
  damageDetails: string;
  name: string;
  email: string;
  phone: string;
  zipCode: string;
  city: string;
  county: County;
  streetName: string;
  streetNumber: string;
  restOfAddress: string;
  /** Purchase date, such as "2021/03/05". Empty until selected. */
  formattedPurDate: string;
}

/** Payment log key for a repair. A second request would send a second courier. */
export const repairKey = (imei: string) => `repair ${imei}`;

export const INITIAL_STATE = {
  loading: null as boolean | null,
  manufacturers: null as string[] | null,
  models: null as string[] | null,
};

export const {
  Types: RequireServiceTypes,
  Actions: RequireServiceActions,
  Selectors: RequireServiceSelectors,
  reducer: requireServiceReducer,
} = slice('requireService', INITIAL_STATE, (on) => ({
  requireServiceAttempt: on((data: ServiceForm) => ({ data }), { loading: true }),
  requireServiceSuccess: on((payload: unknown) => ({ payload }), { loading: false }),
  requireServiceError: on(serverErrorPayload, { loading: false }),
  getManufacturersAttempt: on(noPayload, { loading: true, models: null }),
  getManufacturersSuccess: on(
    (payload: string[]) => ({ payload }),
    (_, { payload }) => ({ loading: false, manufacturers: payload }),
  ),
  getManufacturersError: on(serverErrorPayload, { loading: false }),
  getModelsAttempt: on((manufacturer: string) => ({ manufacturer }), { loading: true, models: null }),
  getModelsSuccess: on(
    (payload: string[]) => ({ payload }),
    (_, { payload }) => ({ loading: false, models: payload }),
  ),
  getModelsError: on(serverErrorPayload, { loading: false, models: null }),
  /** The form has closed. */
  resetRequireService: on(noPayload, INITIAL_STATE),
}));
