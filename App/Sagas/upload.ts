import { put } from 'redux-saga/effects';
import { showAlert } from '../Navigation/alerts';
import { toApiError } from '../Services/http/request';
import { uploadService } from '../Services/upload';
import type { ActionOf } from '../Store/tools/slice';
import { UploadActions } from '../Store/upload';
import { cancelOn, watchEvery } from './tools/effects';
import { CART_REPLACEMENTS } from './tools/sharedCart';

/** The running upload of each document. If the user has chosen another file, this is the upload of that one. */
const uploads = new Map<string, Promise<unknown>>();

/** Waits until no upload is running, whether they succeed or not. */
export const waitForUploads = () => Promise.allSettled(uploads.values());

function* upload(document: string, send: () => Promise<unknown>) {
  const request = send();
  uploads.set(document, request);
  try {
    yield request;
  } catch (error) {
    if (uploads.get(document) === request) throw error; // otherwise, the user has chosen another file
  } finally {
    if (uploads.get(document) === request) uploads.delete(document);
  }
}

/** The user may already be on the next screen. */
const showUploadError = () =>
  showAlert('danger', 'alert_error_message', 'CollectShippingAddressScreen', 'OrderSummaryScreen');

function* uploadImage({ imageBase64, onFailed }: ActionOf<typeof UploadActions.getUploadImageUrlAttempt>) {
  try {
    yield* upload('photo', async () =>
      uploadService.uploadImageToServer(await uploadService.getUploadImageURL(), imageBase64),
    );
  } catch (error) {
    yield put(UploadActions.getUploadImageUrlError(toApiError(error)));
    onFailed?.();
    showUploadError();
  }
}

function* uploadPdfFile({ file, onFailed }: ActionOf<typeof UploadActions.uploadPdfFileAttempt>) {
  try {
    yield* upload(`bill ${file.index}`, () => uploadService.uploadPdfFile(file));
  } catch (error) {
    yield put(UploadActions.uploadPdfFileError(toApiError(error)));
    onFailed?.();
    showUploadError();
  }
}

export function watchUploadActions() {
  // Another purchase has documents of its own, or needs none.
  watchEvery(UploadActions.getUploadImageUrlAttempt, cancelOn(CART_REPLACEMENTS, uploadImage));
  watchEvery(UploadActions.uploadPdfFileAttempt, cancelOn(CART_REPLACEMENTS, uploadPdfFile));
}
