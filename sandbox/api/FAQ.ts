import { generalQuestions, roamingQuestions } from '../content/faqs.ts';
import { prime, type Server } from '../server.ts';

export const FAQ: Server = {
  'GET /sca/prod/kivo_faq_v1.json': () => ({ body: generalQuestions }),
  'GET /sca/prod/roaming_faq_new.json': () => ({ body: roamingQuestions }),
  'GET /api/prime-config/kiru': () => prime.given(true),
};
