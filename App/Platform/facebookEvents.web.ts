import type { Spec } from './NativeFacebookEvents';
import { playedModule, tellService } from './sandbox.web';

export const facebookEvents = playedModule<Spec>((call, ...args) => tellService('Facebook', call, ...args));
