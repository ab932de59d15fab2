import { errorPayload, slice } from './tools/slice';

/** A bill from the user's current operator. */
export interface BillFile {
  /** Content of the file, as a data URL. */
  encoded: string;
  fileName: string;
  /** Position among the selected files. */
  index: number;
}

/** Uploads the documents for a purchase. The state stores nothing. */
export const {
  Types: UploadTypes,
  Actions: UploadActions,
  Selectors: UploadSelectors,
  reducer: uploadReducer,
} = slice('upload', {}, (on) => ({
  /** Uploads the photo of an identity card. */
  getUploadImageUrlAttempt: on((imageBase64: string, onFailed?: () => void) => ({ imageBase64, onFailed })),
  getUploadImageUrlError: on(errorPayload),
  uploadPdfFileAttempt: on((file: BillFile, onFailed?: () => void) => ({ file, onFailed })),
  uploadPdfFileSuccess: on((payload: unknown) => ({ payload })),
  uploadPdfFileError: on((payload: unknown) => ({ payload })),
}));
