/*
 * Shows the tray menu on its own with several sets of data, then as `withTray` adds it to a
 * screen. The `tray` helper puts a `TrayHoc` with the shared `actions` on a stage of fixed height.
 * `Host` takes the other route: it receives setters from `withTray`, registers a configuration for
 * two tray types on mount, and then switches type and visibility with buttons.
 */
import { useEffect } from 'react';
import { StyleSheet, View } from 'react-native';
import { QLButton } from 'rn-qlx-foundation';
import { createPlaceholderTray, type TrayData } from '../../App/Customer/trayContent';
import { TRAY_TYPES, type TrayControls, withTray } from '../../App/OtherApps/withTray';
import { AssociateService } from '../../App/Screens/Dashboard/AssociateService';
import { Loading } from '../../App/Screens/Dashboard/Tray/Loading';
import { SubTrayItemView } from '../../App/Screens/Dashboard/Tray/SubTrayItemView';
import { TrayHoc } from '../../App/Screens/Dashboard/Tray/TrayHoc';
import { Images } from '../../App/Theme/Images';
import { trayContent } from '../content/tray.ts';
import { BodyText, noop, Part, Stage } from './Part';
import { ThemedPart } from './ThemedPart';

const BACKGROUND = '#f7f7f7';
const actions = {
  componentList: { AssociateService },
  onPressKiru: noop,
  // Calls the callback it is given, so that pressing an item opens it. With `noop` here the press
  // would have no effect.
  onPressTrayItem: (_: unknown, open: () => void) => open(),
  onPressSubTrayItems: noop,
};

/**
 * `props` are spread last, so a state can add to the shared actions or replace one of them.
 */
const tray = (data: TrayData, props?: object) => (
  <Stage height={620} color={BACKGROUND}>
    <TrayHoc data={data} {...actions} {...props} />
  </Stage>
);
/**
 * Counts are nested by two labels: under "Contul meu", "Carduri" has 12 and "Setări" has 3.
 */
const notificationCounts = {
  'Contul meu': { Carduri: 12, Setări: 3 },
};
const card = { itemTitle: 'Factura electronică', itemSubTitle: 'Pe e-mail', image: Images.payBill };

const Host = withTray(function Host({ setTrayConfig, setTrayType, setTrayVisable, isTrayVisable }: TrayControls) {
  // Runs once, on mount, so the configurations are registered a single time and later renders of
  // `Host` leave them alone.
  useEffect(() => {
    const renderKiruModal = () => (
      <View style={styles.buttons}>
        <BodyText>Cu ce te pot ajuta?</BodyText>
      </View>
    );
    // `onPressKiru: undefined` has to follow `...actions`, because it removes the `noop` handler
    // that the spread brings in. This tray gets `renderKiruModal` instead of a handler.
    setTrayConfig('main', { data: trayContent.postpaid, ...actions, onPressKiru: undefined, renderKiruModal });
    setTrayConfig('secondLevel', {
      renderKiruModal,
      welcomeMessage: 'Bine ai venit!',
      welcomeMessageBreakTime: 2000,
      notifications: [{ message: 'Ai o factură nouă' }],
      notificationsBreakTime: 3000,
    });
  }, []);
  // The buttons come from the values of `TRAY_TYPES`, so a type added there gets its button
  // without a change here.
  return (
    <View style={styles.buttons}>
      {Object.values(TRAY_TYPES).map((type) => (
        <QLButton key={type} title={type} type="secondary" onPress={() => setTrayType(type)} />
      ))}
      <QLButton title="Show or hide" type="secondary" onPress={() => setTrayVisable(!isTrayVisable)} />
    </View>
  );
});

/**
 * The third state combines placeholder data with `isLoadingError`, which is how a tray without its
 * content is shown.
 */
export const Tray = () => (
  <>
    <Part
      name="TrayHoc"
      states={{
        'two tabs, with counts': tray(trayContent.postpaid, { notificationsCount: notificationCounts }),
        'four tabs': tray(trayContent.ebu),
        'without its content file': tray(createPlaceholderTray(false, { isSeamless: false }), { isLoadingError: true }),
      }}
    />
    <ThemedPart
      name="SubTrayItemView"
      isInRow
      states={{
        plain: <SubTrayItemView {...card} index={0} onPress={noop} />,
        'with a count': <SubTrayItemView {...card} index={1} notification={12} onPress={noop} />,
      }}
    />
    <Part name="Loading" states={{ '': <Loading /> }} />
    <Part
      name="withTray"
      states={{
        'menus, or only the assistant': (
          <Stage height={700} color={BACKGROUND}>
            <Host />
          </Stage>
        ),
      }}
    />
  </>
);

const styles = StyleSheet.create({ buttons: { gap: 8, padding: 16 } });
