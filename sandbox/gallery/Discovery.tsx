import type { ComponentProps } from 'react';
import { Text, View } from 'react-native';
import { setupContentTranslationObject } from 'rn-qlx-foundation';
import { coreLocalization } from '../../App/Localisation/coreLocalization';
import { AppsCard } from '../../App/Screens/Dashboard/Discovery/AppsCard';
import { DashboardContainer } from '../../App/Screens/Dashboard/Discovery/DashboardContainer';
import { DiscoveryCard } from '../../App/Screens/Dashboard/Discovery/DiscoveryCard';
import { GroupCard } from '../../App/Screens/Dashboard/Discovery/GroupCard';
import { LastUpdatedLabel } from '../../App/Screens/Dashboard/Discovery/LastUpdatedLabel';
import { Spacing, typography } from '../../App/Theme/AppTheme';
import { Images } from '../../App/Theme/Images';
import { apps } from '../content/apps.ts';
import { noop, Part } from './Part';
import { ThemedPart } from './ThemedPart';
import { WithStore } from './WithStore';

setupContentTranslationObject(coreLocalization);

const images = { ...Images, ic_refresh: Images.refresh };
const rows = (...titles: string[]) =>
  titles.map((title) => ({ name: 'dashboard_demo', extraInfo: { title, icon: 'payBill' } }));
const lists = { images, moreText: 'vezi mai mult', lessText: 'vezi mai puțin' };
const items = Object.entries(apps).map(([appSchema, { title, ...app }]) => ({
  name: title,
  extraInfo: { title, appSchema, ...app },
}));

const getTimeAgo = (minutes: number) => new Date(Date.now() - minutes * 60_000);
const refresh = () => new Promise((resolve) => setTimeout(() => resolve(true), 1000));

const Amount = ({ extraInfo }: { extraInfo?: { amount?: string } }) => (
  <Text style={[typography.heading, { padding: 16 }]}>{extraInfo?.amount}</Text>
);

const SampleDashboard = (props: Partial<ComponentProps<typeof DashboardContainer>>) => (
  <WithStore>
    <View style={{ marginHorizontal: -Spacing.screen }}>
      <DashboardContainer
        data={[
          {
            componentName: 'Dashboard',
            dashboardItems: [
              { name: 'MainCardComponent', extraInfo: { amount: '142,50 lei' } },
              { name: 'SecondaryCardComponent', extraInfo: { amount: '42,7 GB' } },
              { name: 'ThirdCardComponent', extraInfo: { amount: '187 min' } },
            ],
          },
          {
            componentName: 'DashboardDiscovery',
            title: 'Descoperă',
            discoveryItems: [
              {
                type: 'discover_fixed_component',
                name: 'DiscoveryCard',
                componentId: 'DiscoveryCard',
                extraInfo: { image: 'descopira', navigation: { type: 'inapp', screenName: 'RoamingScreen' } },
              },
              null,
              { type: 'group', name: 'Meniu rapid', subItems: rows('Facturi', 'Roaming'), ...lists },
            ],
          },
        ]}
        componentList={{
          DiscoveryCard,
          MainCardComponent: Amount,
          SecondaryCardComponent: Amount,
          ThirdCardComponent: Amount,
        }}
        images={images}
        onRefresh={refresh}
        {...props}
      />
    </View>
  </WithStore>
);
const failedItem = (name: string) => ({ name, error: { errorText: 'Informație inaccesibilă', errorHandler: noop } });

/** Components that render the dashboard from the operator's content. */
export const Discovery = () => (
  <>
    <ThemedPart
      name="GroupCard"
      states={{
        'three entries': <GroupCard {...lists} header="Asistență" items={rows('Întrebări', 'Magazine', 'Service')} />,
        'more entries': (
          <GroupCard
            {...lists}
            header="Meniu rapid"
            items={rows('Facturi', 'Roaming', 'Redirecționarea apelurilor către un alt număr', 'Credit', 'SIM')}
          />
        ),
      }}
    />
    <ThemedPart name="AppsCard" states={{ '': <AppsCard {...lists} title="Aplicații" items={items} /> }} />
    <ThemedPart
      name="LastUpdatedLabel"
      states={{
        now: <LastUpdatedLabel onRefresh={refresh} images={images} />,
        'some minutes': <LastUpdatedLabel onRefresh={refresh} images={images} lastUpdateTime={getTimeAgo(7)} />,
        hours: <LastUpdatedLabel onRefresh={refresh} images={images} lastUpdateTime={getTimeAgo(45)} />,
        days: <LastUpdatedLabel onRefresh={refresh} images={images} lastUpdateTime={getTimeAgo(3000)} />,
        unknown: <LastUpdatedLabel onRefresh={refresh} images={images} lastUpdateTime={null} />,
        loading: <LastUpdatedLabel onRefresh={refresh} isLoading />,
      }}
    />
    <Part
      name="DashboardContainer"
      states={{
        loaded: <SampleDashboard />,
        failed: (
          <SampleDashboard
            data={[
              {
                componentName: 'Dashboard',
                dashboardItems: ['MainCardComponent', 'SecondaryCardComponent', 'ThirdCardComponent'].map(failedItem),
              },
              {},
            ]}
          />
        ),
        loading: <SampleDashboard isLoading />,
      }}
    />
  </>
);
