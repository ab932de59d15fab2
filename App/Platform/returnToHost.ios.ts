import { hostModule } from './hostModule';
import NativeHostBridgeModule from './NativeHostBridgeModule';

const hostBridgeModule = hostModule('HostBridgeModule', NativeHostBridgeModule);

export const returnToHost = () => hostBridgeModule.goBack();
