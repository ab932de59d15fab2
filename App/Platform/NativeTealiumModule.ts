import { type CodegenTypes, type TurboModule, TurboModuleRegistry } from 'react-native';

/** The tag-management service. Uses the SDK that the host app links. */
export interface Spec extends TurboModule {
  initialize(account: string, profile: string, environment: string): void;
  trackEvent(name: string, variables: CodegenTypes.UnsafeObject): void;
  trackView(name: string | null, variables: CodegenTypes.UnsafeObject): void;
  /** Allows the service to send this command. */
  addRemoteCommand(command: string, description: string): void;
  readonly onRemoteCommand: CodegenTypes.EventEmitter<{ command: string; payload: CodegenTypes.UnsafeObject }>;
}

export default TurboModuleRegistry.get<Spec>('TealiumModule');
