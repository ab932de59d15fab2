import { anything, text } from '../Store/tools/schema';
import type { BillFile } from '../Store/upload';
import { payload, request } from './http/request';

export const UploadEndpoints = {
  uploadImageURL: '/api/aws/getPresignedUrl?contentType=PNG',
  uploadPdfFile: '/api/aws/upload',
};

/** Long enough for large files on a slow connection. The order waits for them. */
const TIMEOUT_MS = 120_000;

export const uploadService = {
  /** Returns the URL for uploading one photo. It can't be used again. */
  getUploadImageURL: () => request('primeClient', { url: UploadEndpoints.uploadImageURL }, payload(text)),
  uploadImageToServer: (url: string, content: string) =>
    request('documentStorage', { method: 'put', url, data: { content }, timeout: TIMEOUT_MS }, anything),
  uploadPdfFile: ({ encoded, index }: BillFile) => {
    const data = { contentType: 'INVOICE', content: encoded, contentIndex: index };
    return request(
      'primeClient',
      { method: 'post', url: UploadEndpoints.uploadPdfFile, data, timeout: TIMEOUT_MS },
      anything,
    );
  },
};
