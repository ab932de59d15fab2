import { type ApiRoutes, prime } from '../apiHelpers.ts';
import { generalQuestions, roamingQuestions } from '../content/faqs.ts';

export const FAQ: ApiRoutes = {
  'GET /sca/prod/kivo_faq_v1.json': () => ({ body: generalQuestions }),
  'GET /sca/prod/roaming_faq_new.json': () => ({ body: roamingQuestions }),
  'GET /api/prime-config/kiru': () => prime.success(true),
};
