import { type ComponentProps, type ComponentType, type ReactNode, useEffect, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { TrayHoc } from '../Screens/Dashboard/Tray/TrayHoc';
import { IS_IOS_DEVICE } from '../Theme/device';
import { type SecondLevelProps, SecondLevelTray } from './SecondLevelTray';
import { TrayAssistantModal } from './TrayAssistantModal';

// This app's dashboard uses `TrayHoc` directly.

export const TRAY_TYPES = { MAIN: 'main', SECONDLEVEL: 'secondLevel' } as const;
type TrayType = (typeof TRAY_TYPES)[keyof typeof TRAY_TYPES];

export const TRAY_MESSAGES_TYPES = { NOTIFICATIONS: 'notifications', WELCOME_MESSAGE: 'welcomeMessage' } as const;

interface CommonSettings {
  /** Content of the assistant's sheet. */
  renderKiruModal?: () => ReactNode;
}
interface Settings {
  main: CommonSettings &
    Omit<ComponentProps<typeof TrayHoc>, 'onPressKiru' | 'dropTray'> & { onPressKiru?: () => void };
  secondLevel: CommonSettings & SecondLevelProps;
}

export interface TrayControls {
  isTrayVisable: boolean;
  setTrayVisable: (isVisible: boolean) => void;
  setTrayType: (type: TrayType) => void;
  /** Merges `settings` into the existing ones, or replaces them. */
  setTrayConfig: <Type extends TrayType>(type: Type, settings: Partial<Settings[Type]>, replace?: boolean) => void;
}

/** Time for the previous tray to disappear. */
const SWITCH_DELAYS_MS: Record<TrayType, number> = IS_IOS_DEVICE
  ? { main: 0, secondLevel: 500 }
  : { main: 400, secondLevel: 800 };

/** Adds a tray to a screen: either the main one or the assistant's speech bubble. */
export function withTray<P extends object>(Screen: ComponentType<P & TrayControls>) {
  return function ScreenWithTray(props: P) {
    const [config, setConfig] = useState<{ [Type in TrayType]?: Partial<Settings[Type]> }>({});
    const [isTrayVisable, setTrayVisable] = useState(true);
    const [type, setTrayType] = useState<TrayType>(TRAY_TYPES.MAIN);
    const [currentTray, setCurrentTray] = useState<TrayType>(TRAY_TYPES.MAIN);
    useEffect(() => {
      if (!isTrayVisable || type === currentTray) return;
      const timer = setTimeout(() => setCurrentTray(type), SWITCH_DELAYS_MS[type]);
      return () => clearTimeout(timer);
    }, [isTrayVisable, type, currentTray]);

    const [isAssistantShown, setAssistantShown] = useState(false);
    const showModal = () => setAssistantShown(true);
    const controls: TrayControls = {
      isTrayVisable,
      setTrayVisable,
      setTrayType,
      setTrayConfig: (kind, settings, replace) =>
        setConfig((previous) => ({ ...previous, [kind]: replace ? settings : { ...previous[kind], ...settings } })),
    };
    const { main, secondLevel } = config;
    const isLeaving = type !== currentTray;
    const settings = config[currentTray];
    return (
      <View style={styles.screen}>
        <Screen {...props} {...controls} />
        {isTrayVisable && currentTray === TRAY_TYPES.MAIN && main?.data && (
          <TrayHoc
            onPressTrayItem={(_, open) => open()}
            onPressSubTrayItems={() => {}}
            {...main}
            data={main.data}
            onPressKiru={main.onPressKiru ?? showModal}
            dropTray={isLeaving}
          />
        )}
        {isTrayVisable && currentTray === TRAY_TYPES.SECONDLEVEL && (
          <SecondLevelTray
            {...secondLevel}
            isGathered={isLeaving || isAssistantShown}
            showModal={showModal}
            // Show each notification only once.
            willUnmount={() => controls.setTrayConfig(TRAY_TYPES.SECONDLEVEL, { notifications: [] })}
          />
        )}
        <TrayAssistantModal
          isVisible={isAssistantShown}
          onHideModal={() => setAssistantShown(false)}
          trayIcon={settings?.trayIcon}
        >
          {settings?.renderKiruModal?.()}
        </TrayAssistantModal>
      </View>
    );
  };
}

const styles = StyleSheet.create({ screen: { flex: 1 } });
