import { anything, text } from '../Store/tools/schema';
import type { BillFile } from '../Store/upload';
import { payload, request, UPLOAD_TIMEOUT_MS } from './http/request';

export const UploadEndpoints = {
  uploadImageURL: '/api/aws/getPresignedUrl?contentType=PNG',
  uploadPdfFile: '/api/aws/upload',
};

export const uploadService = {
  /** Returns the URL for uploading one photo. It can't be used again. */
  getUploadImageURL: () => request('primeClient', { url: UploadEndpoints.uploadImageURL }, payload(text)),
  uploadImageToServer: (url: string, content: string) =>
    request('documentStorage', { method: 'put', url, data: { content }, timeout: UPLOAD_TIMEOUT_MS }, anything),
  uploadPdfFile: ({ encoded, index }: BillFile) => {
    const data = { contentType: 'INVOICE', content: encoded, contentIndex: index };
    return request(
      'primeClient',
      { method: 'post', url: UploadEndpoints.uploadPdfFile, data, timeout: UPLOAD_TIMEOUT_MS },
      anything,
    );
  },
};
