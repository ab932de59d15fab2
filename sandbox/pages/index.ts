export { articles } from './articles.ts';
export { auth } from './auth.ts';
export { payment } from './payment.ts';
export { webFrame } from './webFrame.ts';
