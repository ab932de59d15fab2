import { useRef, useState } from 'react';
import { ScrollView, View } from 'react-native';
import { ErrorScreen, FoundationTheme, QLBanner, QLButton, QLScreen, QLText, QuickActionMenu } from 'rn-qlx-foundation';
import { BothThemes } from './BothThemes';

const { Images } = FoundationTheme;
const nothing = () => {};
const frame = { height: 420, marginHorizontal: -15, overflow: 'hidden' } as const;
const LINES = Array.from({ length: 30 }, (_, position) => `Rândul ${position + 1}`);

const Lines = () => (
  <View style={{ padding: 16, gap: 14 }}>
    {LINES.map((line) => (
      <QLText key={line}>{line}</QLText>
    ))}
  </View>
);

export const FoundationScreens = () => (
  <>
    <BothThemes title="Screen with a simple header">
      <View style={frame}>
        <QLScreen title="Facturile mele" showBack onBack={nothing} onClose={nothing}>
          <ScrollView>
            <Lines />
          </ScrollView>
        </QLScreen>
      </View>
    </BothThemes>
    <BothThemes title="Sub-header">
      <View style={frame}>
        <QLScreen
          title="Factura lunii decembrie 2026 pentru toate serviciile"
          showBack
          showClose={false}
          withHeaderSpace
          withSubHeader
          subHeaderTitle="Decembrie"
          subHeaderSubTitle="142.50 lei"
          subHeaderAfterSubTitle=" de plată"
          subHeaderDescription="Scadentă pe 12 ianuarie"
          renderSubHeaderRightComponent={() => (
            <QLButton type="secondary" title="PDF" style={{ paddingHorizontal: 16 }} />
          )}
        >
          <ScrollView>
            <Lines />
          </ScrollView>
        </QLScreen>
      </View>
    </BothThemes>
    <BothThemes title="Tabs: scroll to close the sub-header">
      <TabbedScreen />
    </BothThemes>
    <BothThemes title="Banner">
      <QLBanner
        title="Plătește automat"
        description="Factura se plătește singură, în ziua scadenței. Renunți oricând."
        primaryButtonTitle="Activează"
        onPrimaryButtonPress={(close) => close()}
        withSecondaryButton
        secondaryButtonTitle="Detalii"
        leftIcon={Images.icTickSolvedWhite}
        leftIconSize={24}
      />
    </BothThemes>
    <BothThemes title="Error">
      <ErrorScreen
        text="Nu am putut încărca facturile."
        textButton="Încearcă din nou"
        backgroundStyle={{ height: 260 }}
        iconStyle={{ marginTop: 30 }}
      />
      <ErrorScreen
        iconName="ic_warning_mid"
        text="Factura curentă nu poate fi afișată."
        textButton="Încearcă din nou"
        backgroundStyle={{ height: 180, backgroundColor: 'transparent' }}
        iconStyle={{ width: 40, height: 40, marginTop: 20 }}
      />
    </BothThemes>
    <BothThemes title="Quick actions">
      <Menus />
    </BothThemes>
  </>
);

function TabbedScreen() {
  const header = useRef(null);
  return (
    <View style={{ ...frame, height: 560 }}>
      <QLScreen
        ref={header}
        title="Abonamentul meu"
        showBack
        withHeaderSpace
        withSubHeader
        subHeaderTitle="Quo 12"
        subHeaderSubTitle="12 GB"
        subHeaderAfterSubTitle=" rămași"
        configureHeaderTabs={{
          tabs: ['Consum', 'Opțiuni', 'Istoric'].map((tab_key, index) => ({ index, tab_key })),
        }}
      >
        <Lines />
      </QLScreen>
    </View>
  );
}

function Menus() {
  const [open, setOpen] = useState<'primary' | 'secondary' | 'long'>();
  const close = () => setOpen(undefined);
  return (
    <>
      {(['primary', 'secondary', 'long'] as const).map((kind) => (
        <QLButton key={kind} type="secondary" title={`Menu: ${kind}`} onPress={() => setOpen(kind)} />
      ))}
      <QuickActionMenu
        isVisible={open !== undefined}
        toggleModal={close}
        title="De ce este factura cu minus?"
        type={open === 'primary' ? 'primary' : 'secondary'}
        isBackButton={open === 'long'}
      >
        {open === 'long' ? (
          <Lines />
        ) : (
          <QLText type={open === 'primary' ? 'secondary' : undefined} style={{ padding: 16 }}>
            Ai plătit mai mult decât suma facturii. Diferența rămâne pentru factura următoare.
          </QLText>
        )}
      </QuickActionMenu>
    </>
  );
}
