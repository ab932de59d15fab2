/*
 * Gallery page for loading, error and result notices. Each component gets one `Part`, whose
 * `states` map pairs a label with a ready element, so adding a sample means adding one entry. The
 * page holds no state of its own, and every callback it passes is `noop`, so pressing a sample
 * changes nothing here. Samples that need a bounded area or another background are wrapped in
 * `Stage`, either directly or through the local `Screen`.
 */
import type { ReactNode } from 'react';
import { View } from 'react-native';
import { BoldText } from '../../App/Components/Controls/BoldText';
import { ErrorCard } from '../../App/Components/Notices/ErrorCard';
import { InfoCard } from '../../App/Components/Notices/InfoCard';
import { LoadingOverlay } from '../../App/Components/Notices/LoadingOverlay';
import { LottieSpinner } from '../../App/Components/Notices/LottieSpinner';
import { Notice } from '../../App/Components/Notices/Notice';
import { Placeholder } from '../../App/Components/Notices/Placeholder';
import { Shimmer } from '../../App/Components/Notices/Shimmer';
import { Spinner } from '../../App/Components/Notices/Spinner';
import { Loading } from '../../App/OtherApps/AppComponents';
import { Colors, Spacing } from '../../App/Theme/AppTheme';
import { BodyText, noop, Part, Stage } from './Part';

/**
 * Fixed 480-high stage for notices that fill a screen. Because a height is given, `Stage` adds no
 * padding, so the notice meets the edges. `children` travels inside the spread props, and a
 * missing `color` falls back to the white default of `Stage`.
 */
const Screen = (props: { color?: string; children: ReactNode }) => <Stage height={480} {...props} />;

/**
 * Some samples depend on their surroundings. The `LoadingOverlay` stage holds a line of text so
 * that there is something to see beneath the overlay, and that text brings its own padding because
 * a stage with a height has none. The white spinner sits on grey, as it would vanish on white. The
 * `error` card passes no `type` and so shows the default look, while `nothing found` is drawn
 * without a `Screen`, at its own height.
 */
export const Notices = () => (
  <>
    <Part
      name="Placeholder, Shimmer"
      states={{
        'several lines, announced once': (
          <Placeholder style={{ gap: 8 }}>
            <Shimmer height={24} style={{ width: '60%' }} />
            <Shimmer height={80} />
          </Placeholder>
        ),
      }}
    />
    <Part name="Spinner" states={{ small: <Spinner />, large: <Spinner size="large" /> }} />
    <Part
      name="InfoCard"
      states={{
        error: <InfoCard contentText="Aceste informații sunt indisponibile momentan." />,
        warning: <InfoCard type="warning" contentText="Mai ai o zi." />,
      }}
    />
    <Part
      name="ErrorCard"
      states={{
        failed: <ErrorCard message="Informație inaccesibilă" onRetry={noop} onPress={noop} />,
        'without a retry': <ErrorCard message="Informație inaccesibilă" />,
      }}
    />
    <Part
      name="Notice"
      states={{
        failed: (
          <Screen>
            <Notice
              title="Fonduri insuficiente"
              text="Verifică detaliile contului tău bancar și încearcă din nou sau folosește un alt card."
              action={{ text: 'Încearcă din nou', onPress: noop, isBusy: true }}
              secondAction={{ text: 'Folosește alt card', onPress: noop }}
            />
          </Screen>
        ),
        done: (
          <Screen>
            <Notice
              kind="success"
              title="Plată finalizată"
              text={
                <>
                  Ai reîncărcat cu <BoldText>15 € credit</BoldText> cartela cu numărul <BoldText>0722 100 200</BoldText>
                  .{'\n\n'}Creditul tău se va actualiza în aproximativ 2 minute.
                </>
              }
              action={{ text: 'Înapoi la contul tău', onPress: noop }}
            />
          </Screen>
        ),
        information: (
          <Screen>
            <Notice
              kind="information"
              title="Credit de returnat"
              text="Înainte de a activa oferta aleasă, este necesar să reîncarci pentru a returna creditul primit în avans."
              action={{ text: 'Reîncarcă acum', onPress: noop }}
            />
          </Screen>
        ),
        'failed, on red': (
          <Screen color={Colors.qlRed}>
            <Notice
              isOnRed
              title="Documentul nu a putut fi scanat"
              text="Te rugăm să reîncerci."
              action={{ text: 'Scanează', onPress: noop }}
              secondAction={{ text: 'Introdu datele manual', onPress: noop }}
            />
          </Screen>
        ),
        'nothing found': <Notice kind="nothing" text="Nu am găsit niciun rezultat" />,
      }}
    />
    <Part
      name="LoadingOverlay"
      states={{
        loading: (
          <Stage height={120}>
            <View style={{ padding: Spacing.screen }}>
              <BodyText>Ce se află sub văl</BodyText>
            </View>
            <LoadingOverlay />
          </Stage>
        ),
      }}
    />
    <Part
      name="LottieSpinner"
      isInRow
      states={{
        red: <LottieSpinner />,
        large: <LottieSpinner spinnerStyles={{ width: 90, height: 90 }} />,
        white: (
          <Stage color="#cccccc">
            <LottieSpinner spinnerColor="white" />
          </Stage>
        ),
      }}
    />
    <Part name="Loading" states={{ 'while a payment is made': <Loading /> }} />
  </>
);
