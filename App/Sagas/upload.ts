import { put } from 'redux-saga/effects';
import { failureOf } from '../Services/request';
import { uploadService } from '../Services/upload';
import type { ActionOf } from '../Store/slice';
import { UploadActions } from '../Store/upload';
import { banner } from './tools/banner';
import { call, every } from './tools/effects';

/** By then the buyer may be a screen further. */
const tellFailed = () => banner('danger', 'alert_error_message', 'CollectShippingAddressScreen', 'OrderSummaryScreen');

function* uploadImage({ imageBase64, onFailed }: ActionOf<typeof UploadActions.getUploadImageUrlAttempt>) {
  try {
    const address = yield* call(uploadService.getUploadImageURL);
    yield* call(uploadService.uploadImageToServer, address, imageBase64);
  } catch (error) {
    yield put(UploadActions.getUploadImageUrlError(failureOf(error)));
    onFailed?.();
    yield tellFailed();
  }
}

function* uploadPdfFile({ file, onFailed }: ActionOf<typeof UploadActions.uploadPdfFileAttempt>) {
  try {
    yield* call(uploadService.uploadPdfFile, file);
  } catch (error) {
    yield put(UploadActions.uploadPdfFileError(failureOf(error)));
    onFailed?.();
    yield tellFailed();
  }
}

export function* watchUploadActions() {
  yield every(UploadActions.getUploadImageUrlAttempt, uploadImage);
  yield every(UploadActions.uploadPdfFileAttempt, uploadPdfFile);
}
