export { account } from './account.ts';
export { articles } from './articles.ts';
export { auth } from './auth.ts';
export { flex } from './flex.ts';
export { payment } from './payment.ts';
export { quorvelTv } from './quorvelTv.ts';
export { roaming } from './roaming.ts';
export { webFrame } from './webFrame.ts';
