import { type ComponentProps, type ComponentType, type ReactNode, useEffect, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { IS_IOS_DEVICE } from '../../Theme/device';
import { type SecondLevelProps, SecondLevelTray } from './SecondLevelTray';
import { TrayAssistantModal } from './TrayAssistantModal';
import { TrayHoc } from './TrayHoc';

// For the operator's other apps; this one's dashboard draws its tray with `TrayHoc`.

export const TRAY_TYPES = { MAIN: 'main', SECONDLEVEL: 'secondLevel' } as const;
type TrayType = (typeof TRAY_TYPES)[keyof typeof TRAY_TYPES];

/** The two settings of the second-level tray that say something. */
export const TRAY_MESSAGES_TYPES = { NOTIFICATIONS: 'notifications', WELCOME_MESSAGE: 'welcomeMessage' } as const;

interface CommonSettings {
  /** What the assistant's sheet holds. */
  renderKiruModal?: () => ReactNode;
}
interface Settings {
  main: CommonSettings &
    Omit<ComponentProps<typeof TrayHoc>, 'onPressKiru' | 'dropTray'> & { onPressKiru?: () => void };
  secondLevel: CommonSettings & SecondLevelProps;
}

/** What a screen does with its tray. */
export interface TrayControls {
  isTrayVisable: boolean;
  setTrayVisable: (isVisible: boolean) => void;
  setTrayType: (type: TrayType) => void;
  /** Joins the settings of that kind, or takes their place. */
  setTrayConfig: <Type extends TrayType>(type: Type, settings: Partial<Settings[Type]>, replace?: boolean) => void;
}

/** The one tray has gone before the other comes. */
const SWITCH_DELAYS_MS: Record<TrayType, number> = IS_IOS_DEVICE
  ? { main: 0, secondLevel: 500 }
  : { main: 400, secondLevel: 800 };

/** Gives a screen a tray of either kind: the menus, or the assistant alone as a bubble. */
export function withTray<P extends object>(Screen: ComponentType<P & TrayControls>) {
  return function ScreenWithTray(props: P) {
    const [config, setConfig] = useState<{ [Type in TrayType]?: Partial<Settings[Type]> }>({});
    const [isTrayVisable, setTrayVisable] = useState(true);
    const [type, setTrayType] = useState<TrayType>(TRAY_TYPES.MAIN);
    const [currentTray, setCurrentTray] = useState<TrayType>(TRAY_TYPES.MAIN);
    useEffect(() => {
      if (!isTrayVisable || type === currentTray) return;
      const change = setTimeout(() => setCurrentTray(type), SWITCH_DELAYS_MS[type]);
      return () => clearTimeout(change);
    }, [isTrayVisable, type, currentTray]);

    const [isAssistantShown, setAssistantShown] = useState(false);
    const showModal = () => setAssistantShown(true);
    const controls: TrayControls = {
      isTrayVisable,
      setTrayVisable,
      setTrayType,
      setTrayConfig: (kind, settings, replace) =>
        setConfig((known) => ({ ...known, [kind]: replace ? settings : { ...known[kind], ...settings } })),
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
            willUnmount={() => controls.setTrayConfig(TRAY_TYPES.SECONDLEVEL, { notifications: [] })} // each is told once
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
