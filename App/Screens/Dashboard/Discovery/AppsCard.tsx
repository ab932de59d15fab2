import { useCallback, useEffect, useRef, useState } from 'react';
import { StyleSheet } from 'react-native';
import { FoundationTheme } from 'rn-qlx-foundation';
import { openApp, openInStore } from '../../../Components/Web/appLinks';
import { canOpen } from '../../../Platform/otherApps';
import { Fonts, Spacing, surface } from '../../../Theme/AppTheme';
import type { ListCardProps } from './GroupCard';
import type { RowDescriptor } from './ListRow';
import { ShowMoreList } from './ShowMoreList';
import type { AppItem } from './types';

interface Props extends ListCardProps {
  title: string;
  items?: AppItem[];
  /** Called with a function that checks again which apps are installed. */
  onRefreshConnectedApps?: (check: () => void) => void;
}

type CheckedApp = AppItem & { isInstalled: boolean };

/** The operator's other apps. Installed ones have a button that opens them, the others one that opens the store. */
export function AppsCard({ title, items = [], onRefreshConnectedApps, ...listProps }: Props) {
  const { colors } = FoundationTheme.useTheme();
  const [apps, setApps] = useState<CheckedApp[]>([]);
  const itemsRef = useRef(items);
  itemsRef.current = items;

  /** Keeps the previous result if a check fails. */
  const checkInstalledApps = useCallback(() => {
    // Apps without a scheme aren't available on this platform.
    const openableApps = itemsRef.current.filter(({ extraInfo }) => extraInfo.appSchema);
    Promise.all(openableApps.map(({ extraInfo }) => canOpen(extraInfo.appSchema ?? ''))).then(
      (results) => setApps(openableApps.map((app, position) => ({ ...app, isInstalled: results[position] }))),
      () => {},
    );
  }, []);
  const onRefreshConnectedAppsRef = useRef(onRefreshConnectedApps);
  useEffect(() => {
    checkInstalledApps();
    onRefreshConnectedAppsRef.current?.(checkInstalledApps);
  }, [checkInstalledApps]);

  if (apps.length === 0) return null;
  const toRow = (app: CheckedApp, position: number): RowDescriptor => {
    const { appSchema = '', appId, packageInfo } = app.extraInfo;
    const row = {
      extraInfo: app.extraInfo,
      isClickable: false,
      leftIconSize: 32,
      containerStyle: [
        styles.row,
        { borderColor: colors.fillColor, borderBottomWidth: position < apps.length - 1 ? 1 : 0 },
      ],
      textStyle: { color: colors.headerColor },
    };
    if (app.isInstalled)
      return {
        ...row,
        onPress: () => openApp(appSchema),
        buttonText: 'dashboard_app_open_action_label',
        buttonType: 'secondary',
        buttonStyle: [styles.button, { borderColor: colors.borderColorFive, backgroundColor: colors.transparentColor }],
        buttonTextStyle: [styles.buttonText, { color: colors.headerTitleColor }],
      };
    const number = position + 1;
    return {
      ...row,
      onPress: () => openInStore(appSchema, appId, packageInfo),
      buttonText: 'dashboard_app_get_action_label',
      buttonType: 'primary',
      buttonStyle: styles.button,
      buttonTextStyle: styles.buttonText,
      itemAccessibilityLabel: `DBotherApp${number}`,
      itemButtonAccessibilityLabel: `DBotherAppButton${number}`,
      itemIconAccessibilityLabel: `DBotherAppIcon${number}`,
      itemTitleAccessibilityLabel: `DBotherAppTitle${number}`,
    };
  };
  return (
    <ShowMoreList
      {...listProps}
      title={title}
      items={apps.map(toRow)}
      style={styles.list}
      headerContainerStyle={styles.header}
      itemsContainerStyle={[surface, styles.rows, { backgroundColor: colors.tintColor }]}
    />
  );
}

const styles = StyleSheet.create({
  list: {
    marginTop: Spacing.page,
    backgroundColor: 'transparent',
    boxShadow: 'none',
    elevation: 0,
    shadowOpacity: 0,
  },
  header: { paddingBottom: Spacing.tiles },
  rows: { paddingVertical: 4, paddingHorizontal: Spacing.box },
  row: { paddingVertical: Spacing.box, borderTopWidth: 0 },
  button: { minWidth: 92, minHeight: 36, borderWidth: 1, borderColor: 'transparent' },
  buttonText: { ...Fonts.quorvel.bold, fontSize: 16 },
});
