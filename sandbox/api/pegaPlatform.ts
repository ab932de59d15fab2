import { recommendedPlan } from '../content/plans.ts';
import { prime, type Server, withSession } from '../server.ts';

/** By person the plan that is worth most to them, and what it costs them. */
const RECOMMENDED: Partial<Record<string, [plan: string, price: number]>> = {
  andrei: ['TOTAL', 19],
  elena: ['ACTIV', 15],
};

export const pegaPlatform: Server = withSession({
  'GET /api/pega/services': ({ phone }) => {
    const chosen = RECOMMENDED[phone.person];
    return prime.given({ errorCode: null, services: chosen ? [recommendedPlan(...chosen)] : [] });
  },
});
