export const apps = {
  'quorveltv://': { title: 'Quorvel TV', icon: 'quorveltvImage', packageInfo: 'ro.quorvel.tv', appId: '1000000001' },
  'quorvelclub://': { title: 'Quorvel Club', icon: 'shake', packageInfo: 'ro.quorvel.club', appId: '1000000002' },
  'quorvelnet://': {
    title: 'Quorvel Wi-Fi',
    icon: 'orbRouterHifi',
    packageInfo: 'ro.quorvel.wifi',
    appId: '1000000003',
  },
  'quorvelroam://': { title: 'Quorvel Voiaj', icon: 'airplane2', packageInfo: 'ro.quorvel.voiaj', appId: '1000000004' },
};
