import { useRef } from 'react';
import { ScrollView, View } from 'react-native';
import { ErrorScreen, FoundationTheme, QLBanner, QLButton, QLScreen, QLText, QuickActionMenu } from 'rn-qlx-foundation';
import { ImageHeader } from 'rn-qlx-foundation/Components/ImageHeader';
import { FullScreenOverlay } from 'rn-qlx-foundation/Components/Overlays/FullScreenOverlay';
import { OverlayModal, OverlayTypes } from 'rn-qlx-foundation/Components/Overlays/OverlayModal';
import { noop, Stage, WithState } from './Part';
import { ThemedPart } from './ThemedPart';

const { Images, TypesList } = FoundationTheme;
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
    <ThemedPart
      name="QLScreen"
      states={{
        'with a simple header': (
          <Stage height={420}>
            <QLScreen title="Facturile mele" showBack onBack={noop} onClose={noop}>
              <ScrollView tabIndex={0}>
                <Lines />
              </ScrollView>
            </QLScreen>
          </Stage>
        ),
        'with a sub-header': (
          <Stage height={420}>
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
              <ScrollView tabIndex={0}>
                <Lines />
              </ScrollView>
            </QLScreen>
          </Stage>
        ),
        'with tabs: scroll to close the sub-header': <TabbedScreen />,
      }}
    />
    <ThemedPart
      name="ImageHeader"
      states={{
        'with a back button': (
          <Stage height={214}>
            <ImageHeader image={Images.background_waves_red} title="Oferte" showBack />
          </Stage>
        ),
      }}
    />
    <ThemedPart
      name="QLBanner"
      states={{
        'with two buttons': (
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
        ),
      }}
    />
    <ThemedPart
      name="ErrorScreen"
      states={{
        failed: (
          <ErrorScreen
            text="Nu am putut încărca facturile."
            textButton="Încearcă din nou"
            backgroundStyle={{ height: 260 }}
            iconStyle={{ marginTop: 30 }}
          />
        ),
        'in a card': (
          <ErrorScreen
            iconName="ic_warning_mid"
            text="Factura curentă nu poate fi afișată."
            textButton="Încearcă din nou"
            backgroundStyle={{ height: 180, backgroundColor: 'transparent' }}
            iconStyle={{ width: 40, height: 40, marginTop: 20 }}
          />
        ),
      }}
    />
    <ThemedPart
      name="QuickActionMenu"
      states={{ primary: <Menu kind="primary" />, secondary: <Menu kind="secondary" />, long: <Menu kind="long" /> }}
    />
    <ThemedPart
      name="OverlayModal"
      states={Object.fromEntries(Object.values(OverlayTypes).map((type) => [type, <Overlay key={type} type={type} />]))}
    />
    <ThemedPart
      name="FullScreenOverlay"
      states={{
        'changed by a button': (
          <WithState initial={0}>
            {(variant, setVariant) => (
              <FullScreenOverlay type={TypesList[variant]} isAnimated showHeader style={{ height: 200 }}>
                <QLButton title="Next variant" onPress={() => setVariant((variant + 1) % 3)} style={{ margin: 20 }} />
              </FullScreenOverlay>
            )}
          </WithState>
        ),
      }}
    />
  </>
);

function TabbedScreen() {
  const header = useRef(null);
  return (
    <Stage height={560}>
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
    </Stage>
  );
}

const Menu = ({ kind }: { kind: 'primary' | 'secondary' | 'long' }) => (
  <WithState initial={false}>
    {(isOpen, setOpen) => (
      <>
        <QLButton type="secondary" title={`Menu: ${kind}`} onPress={() => setOpen(true)} />
        <QuickActionMenu
          isVisible={isOpen}
          toggleModal={() => setOpen(false)}
          title="De ce este factura cu minus?"
          type={kind === 'primary' ? 'primary' : 'secondary'}
          isBackButton={kind === 'long'}
        >
          {kind === 'long' ? (
            <Lines />
          ) : (
            <QLText type={kind === 'primary' ? 'secondary' : undefined} style={{ padding: 16 }}>
              Ai plătit mai mult decât suma facturii. Diferența rămâne pentru factura următoare.
            </QLText>
          )}
        </QuickActionMenu>
      </>
    )}
  </WithState>
);

const Overlay = ({ type }: { type: (typeof OverlayTypes)[keyof typeof OverlayTypes] }) => (
  <WithState initial={false}>
    {(isVisible, setVisible) => (
      <>
        <QLButton type="secondary" title={`Overlay: ${type}`} onPress={() => setVisible(true)} />
        <OverlayModal
          type={type}
          isVisible={isVisible}
          title="Bine ai venit"
          description="Ai la îndemână facturile, opțiunile și reîncărcările tale."
          image={Images.kiru}
          buttonTitle="Începe"
          onButtonPress={() => setVisible(false)}
          onClosePress={() => setVisible(false)}
          backgroundImage={type === 'card' ? Images.background_waves_red : undefined}
          closeIcon={type === 'centered' ? undefined : Images.ic_close_white}
        />
      </>
    )}
  </WithState>
);
