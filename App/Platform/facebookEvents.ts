import { hostModule } from './hostModule';
import NativeFacebookEvents from './NativeFacebookEvents';

export const facebookEvents = hostModule('FacebookEvents', NativeFacebookEvents);
