interface TrayItem {
  itemTitle: string;
  itemSubTitle: string;
  itemImage: string;
  componentId?: 'AssociateService' | 'IdentitySelector';
  navigation: { action: string } | { pageName: string };
}

const item = (itemTitle: string, itemImage: string, pageName: string, itemSubTitle = ''): TrayItem => ({
  itemTitle,
  itemSubTitle,
  itemImage,
  navigation: { pageName },
});

const group = (title: string, icon: string, subTrayDesc: string, subTrayItems: TrayItem[]) => ({
  title,
  icon,
  subTray: { subTrayTitle: title, subTrayDesc, isLoading: false, subTrayItems },
});

const associate: TrayItem = {
  ...item('Asociază serviciu', 'add', 'associateServices'),
  componentId: 'AssociateService',
};
const television = item('Quorvel TV', 'quorveltvImage', 'showQuorvelTV', 'Televizorul tău');
const profile = item('Profil', 'profile', 'updateProfile', 'Datele tale');
const cards = item('Carduri', 'creditcard', 'showCreditCard', 'Cardurile salvate');
const settings = item('Setări', 'settings', 'showSettings', 'Preferințele tale');
const logOut = item('Deconectare', 'logout', 'logOut', 'Ieși din cont');

// The app adds the customer's lines before these services.
const services = (...items: TrayItem[]) =>
  group('Servicii', 'ic_connected_devices', 'Serviciile tale într-un singur loc', items);
const account = (...items: TrayItem[]) =>
  group('Contul meu', 'ic_admin', 'Contul tău, așa cum îl vrei', [...items, settings, logOut]);

const consumer = { products: services(television, associate), account: account(profile, cards), optionalItems: [] };

const withAssistant = { ...consumer, isKiruOn: true };

/** tray_config_v3.json */
export const trayContent = {
  prepaid: withAssistant,
  postpaid: withAssistant,
  hybrid: consumer,
  quoFlex: withAssistant,
  orb: { ...consumer, account: account(profile) },
  ebu: {
    isKiruOn: true,
    products: services(associate),
    account: account(profile, cards),
    optionalItems: [
      group('Facturi', 'billTileImage', 'Facturile firmei tale', [
        item('Toate facturile', 'payBill', 'billingOverview', 'Ce ai de plată'),
        item('Factura electronică', 'paybillAnonymous', 'showUserElectronicBill', 'Pe e-mail'),
      ]),
      group('Cereri', 'icCereri', 'Cererile tale', [
        item('Cererile mele', 'messages', 'userRequests', 'În ce stadiu sunt'),
        item('Specialistul tău', 'callLogs', 'showAccountSpecialist', 'Îți răspunde'),
      ]),
    ],
  },
  nonquorvel: { products: services(associate), account: account(profile), optionalItems: [] },
};
