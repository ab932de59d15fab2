import {
  type ComponentType,
  type ContextType,
  memo,
  type ReactNode,
  type Ref,
  useEffect,
  useImperativeHandle,
  useRef,
  useState,
} from 'react';
import { getThemeImages, useTheme } from 'rn-qlx-foundation/Components/FoundationTheme';
import type { ImageSource } from 'rn-qlx-foundation/Components/Icon';
import { Notice } from '../../../Components/Notices/Notice';
import {
  getTrayTabs,
  type SubTray,
  type SubTrayItem,
  type TrayData,
  type TrayGroup,
} from '../../../Customer/trayContent';
import { appStrings } from '../../../Localisation/appStrings';
import { getContentImageSource } from '../getContentImageSource';
import { CustomSubTrayItemView } from './CustomSubTrayItemView';
import { SubTrayGroup, type TrayAction } from './SubTrayGroup';
import { SubTrayItemView } from './SubTrayItemView';
import { CLOSED, Tray, type TrayProps } from './Tray';
import { TRAY_DURATIONS_MS } from './trayMeasures';
import { TrayPlaceHolders } from './trayText';

export interface TrayHandle {
  /** Opens the sub-tray with this index. Closes the tray if that sub-tray is already open, or without an index. */
  toggleModal: (index?: number) => void;
}

interface Props extends Omit<TrayProps, 'trayItems' | 'activeSubTray' | 'toggleModal'> {
  data: TrayData;
  /** Custom cards, keyed by `componentId`. */
  componentList?: Partial<Record<string, ComponentType>>;
  /** Keyed by tab title, then by card title. */
  notificationsCount?: Partial<Record<string, Partial<Record<string, number>>>>;
  /** Called when the tray opens or closes, not when it switches sub-trays. */
  toggleModal?: (isOpen: boolean) => void;
  onPressTrayItem: (group: TrayGroup, open: () => void, close: () => void) => void;
  onPressSubTrayItems: (item: SubTrayItem) => void;
  renderSubTrayFooter?: (subTray: SubTray) => ReactNode;
  trayPlaceHolders?: ContextType<typeof TrayPlaceHolders>;
  isLoadingError?: boolean;
  onTryAgainPress?: () => void;
  ref?: Ref<TrayHandle>;
}

const ACCOUNT = 'tray_accounts_section_title';

/** Controls which sub-tray is open, and creates the tabs and cards from the operator's content. */
export const TrayHoc = memo(function TrayHoc({
  data,
  componentList = {},
  notificationsCount = {},
  toggleModal: onToggle,
  onPressTrayItem,
  onPressSubTrayItems,
  renderSubTrayFooter,
  trayPlaceHolders = {},
  isLoadingError = false,
  onTryAgainPress = () => {},
  ref,
  ...rest
}: Props) {
  const { name: theme } = useTheme();
  const [{ activeSubTray, trayAction }, setState] = useState({ activeSubTray: CLOSED, trayAction: '' as TrayAction });
  /** Remounts the sub-trays whenever the tray opens, even if the closing animation is still running. */
  const [openCount, setOpenCount] = useState(0);
  const changeTimer = useRef<ReturnType<typeof setTimeout>>(undefined);
  useEffect(() => () => clearTimeout(changeTimer.current), []);

  function toggleModal(index = CLOSED) {
    clearTimeout(changeTimer.current);
    if (index === CLOSED || index === activeSubTray) {
      setState({ activeSubTray: CLOSED, trayAction: 'close' });
      onToggle?.(false);
    } else if (activeSubTray === CLOSED) {
      setState({ activeSubTray: index, trayAction: 'open' });
      setOpenCount(openCount + 1);
      onToggle?.(true);
    } else {
      setState({ activeSubTray, trayAction: 'change' });
      changeTimer.current = setTimeout(
        () => setState({ activeSubTray: index, trayAction: 'switch' }),
        TRAY_DURATIONS_MS.change,
      );
    }
  }
  const close = () => toggleModal();
  useImperativeHandle(ref, () => ({ toggleModal }));

  const tabs = getTrayTabs(data);
  const isActiveTabGone = activeSubTray >= tabs.length; // another user's tray may have fewer tabs
  useEffect(() => {
    if (isActiveTabGone) close();
  });

  const getImage = (name = '') =>
    getContentImageSource(name) ?? new Map<string, ImageSource>(Object.entries(getThemeImages(theme))).get(name);

  const createPressHandler = (item: SubTrayItem) => () => {
    onPressSubTrayItems(item);
    close();
  };

  const renderCard = (item: SubTrayItem, index: number, notification?: number) => {
    const onPress = createPressHandler(item);
    if (!item.componentId)
      return <SubTrayItemView {...item} {...{ index, notification, onPress }} image={getImage(item.itemImage)} />;
    const Card = componentList[item.componentId];
    return <CustomSubTrayItemView {...{ index, onPress }}>{Card && <Card />}</CustomSubTrayItemView>;
  };

  const trayItems = tabs.map((group, index) => {
    const { title, icon = title === ACCOUNT ? 'ic_admin' : 'ic_connected_devices', subTray } = group;
    const notificationCounts = Object.values(notificationsCount[title] ?? {});
    const open = () => toggleModal(index);
    const [first] = subTray.subTrayItems;
    return {
      title,
      icon: getImage(icon),
      notification: notificationCounts.reduce<number>((sum, count = 0) => sum + count, 0),
      onPress: () => onPressTrayItem(group, open, close),
      content:
        isLoadingError && !subTray.isLoading ? (
          <Notice
            text={appStrings.COMMON.serviceDown}
            action={{ text: appStrings.COMMON.tryAgainNetwork, onPress: onTryAgainPress }}
            secondAction={first && { text: first.itemTitle, onPress: createPressHandler(first) }}
          />
        ) : (
          <SubTrayGroup
            key={`${title} ${openCount}`}
            items={subTray.subTrayItems}
            renderCard={(item, cardIndex) => renderCard(item, cardIndex, notificationsCount[title]?.[item.itemTitle])}
            description={subTray.subTrayDesc}
            isVisible={activeSubTray !== CLOSED}
            trayAction={trayAction}
            isLoading={subTray.isLoading}
            footer={renderSubTrayFooter?.(subTray)}
          />
        ),
    };
  });
  return (
    <TrayPlaceHolders value={trayPlaceHolders}>
      <Tray {...rest} {...{ trayItems, activeSubTray }} toggleModal={close} />
    </TrayPlaceHolders>
  );
});
