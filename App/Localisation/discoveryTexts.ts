export const discoveryTexts = {
  title: 'Descoperă',
  showLess: 'vezi mai puțin',
  updating: 'Se actualizează…',
  justUpdated: 'Actualizat acum',
  minute: 'Actualizat acum un minut',
  /** Only for 2 to 14 minutes: from 20 on, Romanian needs "de" before "minute". */
  minutes: (minutes: number) => `Actualizat acum ${minutes} minute`,
  updatedAt: (time: string) => `Actualizat: ${time}`,
  perMonth: 'EUR/luna',
  plans: 'Abonamente',
  /** For screen readers only: labels of cards that consist of an image, keyed by the screen that they open. */
  cards: {
    EshopDashboardScreen: 'Magazinul online',
    RoamingScreen: 'Roaming',
    QuoFlexListScreen: 'Quorvel Flex',
    DashboardWebviewScreenLoyalty: 'Quorvel Club',
    QuorvelTvScreen: 'Quorvel TV',
  } as Partial<Record<string, string>>,
  unknownCard: 'Află mai multe',
};
