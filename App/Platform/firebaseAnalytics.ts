import { hostModule } from './hostModule';
import NativeFirebaseAnalytics from './NativeFirebaseAnalytics';

export const firebaseAnalytics = hostModule('FirebaseAnalytics', NativeFirebaseAnalytics);
