import { errorPayload, noPayload, serverErrorPayload, slice } from './tools/slice';

export const INITIAL_STATE = {
  loading: false,
  serverError: null as unknown,
  /** Whether a document of the form couldn't be uploaded. The order can be sent without it. */
  isDocumentMissing: false,
};

/** Status of the request that saves a buyer's form. Reacts to the actions of `profile` and `upload`. */
export const { reducer: personalInformation } = slice('personalInformation', INITIAL_STATE, (on) => ({
  savePersonalInfoAttempt: on(noPayload, { loading: true, serverError: null, isDocumentMissing: false }),
  savePersonalInfoSuccess: on(noPayload, { loading: false, serverError: null }),
  savePersonalInfoError: on(serverErrorPayload, (_, { serverError }) => ({ loading: false, serverError })),
  getUploadImageUrlError: on(errorPayload, { isDocumentMissing: true }),
  uploadPdfFileError: on(errorPayload, { isDocumentMissing: true }),
}));
