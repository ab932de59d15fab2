/** The words of the discovery area that the tables of `ro` don't hold. */
export const discoveryTexts = {
  title: 'Descoperă',
  updating: 'Se actualizează…',
  justUpdated: 'Actualizat acum',
  minute: 'Actualizat acum un minut',
  /** For 2 to 14: from 20 on Romanian would want "de" before the word. */
  minutes: (minutes: number) => `Actualizat acum ${minutes} minute`,
  updatedAt: (time: string) => `Actualizat: ${time}`,
  perMonth: 'EUR/luna',
  plans: 'Abonamente',
  /** Only a screen reader says these, of cards that are one picture: by the screen that they lead to. */
  cards: {
    EshopDashboardScreen: 'Magazinul online',
    RoamingScreen: 'Roaming',
    QuoFlexListScreen: 'Quorvel Flex',
    DashboardWebviewScreenLoyalty: 'Quorvel Club',
    QuorvelTvScreen: 'Quorvel TV',
  } as Partial<Record<string, string>>,
};
