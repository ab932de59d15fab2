import { hostModule } from './hostModule';
import NativeSigmo from './NativeSigmo';

export const sigmo = hostModule('Sigmo', NativeSigmo);
