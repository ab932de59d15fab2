import { randomUUID } from 'node:crypto';
import { type ApiRoutes, createRecords, prime, requireSession } from '../apiHelpers.ts';

/** Ids of the upload URLs that haven't been used yet. */
const uploadIds = createRecords<string[]>({}, []);

const isPicture = (content: unknown) => typeof content === 'string' && content.startsWith('data:image/png;base64,');
const isPdf = (content: unknown) => typeof content === 'string' && content.startsWith('data:application/pdf;base64,');

/** Accepts the documents for a purchase, but doesn't store them. */
export const upload: ApiRoutes = {
  ...requireSession({
    'GET /api/aws/getPresignedUrl': ({ phone, headers }) => {
      const id = randomUUID();
      uploadIds(phone).push(id);
      return prime.success(`http://${headers.host}/documents/${id}`);
    },
    'POST /api/aws/upload': ({ body: { contentType, content, contentIndex } }) =>
      contentType === 'INVOICE' && isPdf(content) && [0, 1, 2].includes(contentIndex)
        ? prime.success('uploaded')
        : { status: 400 },
  }),
  /** The URL itself authorises the upload of one document. */
  'PUT /documents/:id': ({ phone, params: { id }, body }) => {
    const index = uploadIds(phone).indexOf(id);
    if (index < 0) return { status: 403 };
    if (!isPicture(body.content)) return { status: 400 };
    uploadIds(phone).splice(index, 1);
    return { status: 200 };
  },
};
