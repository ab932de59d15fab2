import { type CodegenTypes, type TurboModule, TurboModuleRegistry } from 'react-native';

/** Uses the SDK that the host app links. */
export interface Spec extends TurboModule {
  logAppEvent(name: string, valueToSum: number | null, parameters: CodegenTypes.UnsafeObject): void;
  logPurchase(amount: number | null, currency: string, parameters: CodegenTypes.UnsafeObject): void;
}

export default TurboModuleRegistry.get<Spec>('FacebookEvents');
