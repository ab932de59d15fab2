import { slice } from './slice';

/** A bill from the buyer's present operator. */
export interface BillFile {
  /** The file itself, as a data address. */
  encoded: string;
  fileName: string;
  /** Its place among those that were chosen together. */
  index: number;
}

/** The papers of a purchase pass through; nothing of them is kept. */
export const {
  Types: UploadTypes,
  Actions: UploadActions,
  Selectors: UploadSelectors,
  reducer: uploadReducer,
} = slice('upload', {}, (on) => ({
  /** The photograph of an identity card. `onFailed` tells whoever sends it that it hasn't arrived. */
  getUploadImageUrlAttempt: on((imageBase64: string, onFailed?: () => void) => ({ imageBase64, onFailed })),
  getUploadImageUrlError: on((error: unknown) => ({ error })),
  uploadPdfFileAttempt: on((file: BillFile, onFailed?: () => void) => ({ file, onFailed })),
  uploadPdfFileSuccess: on((payload: unknown) => ({ payload })),
  uploadPdfFileError: on((payload: unknown) => ({ payload })),
}));
