import { put } from 'redux-saga/effects';
import { showAlert } from '../Navigation/alerts';
import { toApiError } from '../Services/http/request';
import { uploadService } from '../Services/upload';
import type { ActionOf } from '../Store/tools/slice';
import { UploadActions } from '../Store/upload';
import { call, watchEvery } from './tools/effects';

/** The user may already be on the next screen. */
const showUploadError = () =>
  showAlert('danger', 'alert_error_message', 'CollectShippingAddressScreen', 'OrderSummaryScreen');

function* uploadImage({ imageBase64, onFailed }: ActionOf<typeof UploadActions.getUploadImageUrlAttempt>) {
  try {
    const address = yield* call(uploadService.getUploadImageURL);
    yield* call(uploadService.uploadImageToServer, address, imageBase64);
  } catch (error) {
    yield put(UploadActions.getUploadImageUrlError(toApiError(error)));
    onFailed?.();
    showUploadError();
  }
}

function* uploadPdfFile({ file, onFailed }: ActionOf<typeof UploadActions.uploadPdfFileAttempt>) {
  try {
    yield* call(uploadService.uploadPdfFile, file);
  } catch (error) {
    yield put(UploadActions.uploadPdfFileError(toApiError(error)));
    onFailed?.();
    showUploadError();
  }
}

export function watchUploadActions() {
  watchEvery(UploadActions.getUploadImageUrlAttempt, uploadImage);
  watchEvery(UploadActions.uploadPdfFileAttempt, uploadPdfFile);
}
