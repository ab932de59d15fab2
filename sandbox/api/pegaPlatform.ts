import { type ApiRoutes, prime, requireSession } from '../apiHelpers.ts';
import { recommendedPlan } from '../content/plans.ts';

const RECOMMENDED: Partial<Record<string, [plan: string, price: number]>> = {
  andrei: ['TOTAL', 19],
  elena: ['ACTIV', 15],
};

export const pegaPlatform: ApiRoutes = requireSession({
  'GET /api/pega/services': ({ phone }) => {
    const recommended = RECOMMENDED[phone.person];
    return prime.success({ errorCode: null, services: recommended ? [recommendedPlan(...recommended)] : [] });
  },
});
