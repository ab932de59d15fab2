/*
 * Shows the larger building blocks of rn-qlx-foundation, from cards and messages to steppers and
 * timelines, as named states in ThemedPart. Loading states share one placeholder configuration,
 * and the stepper keeps its position in WithState. Sections and Benefits build the parts that need
 * a variant or the current theme.
 */
import { View } from 'react-native';
import {
  Card,
  FoundationTheme,
  QLButton,
  QLText,
  ShimmerPlaceholder,
  setLoadingConfigObject as shape,
} from 'rn-qlx-foundation';
import { Collapsible } from 'rn-qlx-foundation/Components/Accordion/Collapsible';
import { AlertMessage } from 'rn-qlx-foundation/Components/AlertMessage';
import { ErrorText, HorizontalErrorText } from 'rn-qlx-foundation/Components/ErrorText';
import { LinkButton } from 'rn-qlx-foundation/Components/LinkButton';
import { ReadMoreText } from 'rn-qlx-foundation/Components/ReadMoreText';
import { SectionHeader } from 'rn-qlx-foundation/Components/SectionHeader';
import { Stepper } from 'rn-qlx-foundation/Components/Stepper';
import { DynamicTimeLine } from 'rn-qlx-foundation/Components/Timeline/DynamicTimeLine';
import { noop, Stage, WithState } from './Part';
import { ThemedPart } from './ThemedPart';

/**
 * Images is one fixed set, used for the section icons, while getThemeImages picks a set by theme
 * name and supplies the arrow in Benefits.
 */
const { getThemeImages, Images, useTheme } = FoundationTheme;
/**
 * Has to be longer than two lines on a phone, since ReadMoreText is limited to two; a short
 * sentence would leave nothing to expand.
 */
const LONG =
  'Poți plăti factura cu cardul, din aplicație, sau la orice magazin. Plata ajunge în cont în cel mult două zile lucrătoare, iar noi îți trimitem un mesaj de confirmare. Dacă ai plătit mai mult, diferența rămâne pentru factura următoare.';

/**
 * Called while the module loads, so it must be declared before LOADING; in the reverse order the
 * module would fail with a ReferenceError.
 */
const line = (width: number) => shape('line', 1, width, { height: 12, margin: 6, borderRadius: 6 });
/**
 * Used by both the loading Card and the ShimmerPlaceholder, so an edit changes both. The small
 * card has its own configuration with two shorter lines, of 80 and 110. as const keeps the column
 * a fixed tuple.
 */
const LOADING = [
  {
    left: shape('circle', 1, 40, { margin: 10 }),
    main: ['column', line(140), line(90)] as const,
    right: line(50),
  },
  { main: shape('square', 2, 0, { height: 14, margin: 8, borderRadius: 4 }) },
];

/**
 * The stepper starts at index 1, and each press adds one modulo 4, giving 2, 3, 0 and 1 again.
 * There are three steps, with indexes 0 to 2, so 3 is the position past the last one. With modulo
 * 3 that position would never be shown. In the timeline the body of a step gets its handlers and
 * index from DynamicTimeLine, and the link back is left out at index 0, where no earlier step
 * exists.
 */
export const FoundationParts = () => (
  <>
    <ThemedPart
      name="Card"
      states={{
        loading: <Card type="main" isLoading loadingConfig={LOADING} />,
        loaded: (
          <Card type="main">
            <QLText style={{ padding: 16 }}>main</QLText>
          </Card>
        ),
        'small, loading': <Card type="sec" isLoading loadingConfig={[{ main: ['column', line(80), line(110)] }]} />,
        tappable: (
          <Card type="addMore" onPressCard={noop} showAction>
            <QLText style={{ padding: 16 }}>addMore</QLText>
          </Card>
        ),
        'without a shadow': (
          <Card type="addMore" hasShadow={false}>
            <QLText style={{ padding: 16 }}>addMore</QLText>
          </Card>
        ),
      }}
    />
    <ThemedPart name="ShimmerPlaceholder" states={{ loading: <ShimmerPlaceholder config={LOADING} /> }} />
    <ThemedPart
      name="ErrorText, HorizontalErrorText"
      states={{
        failed: (
          <ErrorText errorMessage="Nu am găsit numărul." subErrorMessage="Verifică cifrele și încearcă din nou." />
        ),
        'in a row': <HorizontalErrorText errorMessage="Codul a expirat. Cere altul." />,
      }}
    />
    <ThemedPart
      name="AlertMessage"
      states={{
        done: (
          <Stage height={73} color="transparent">
            <AlertMessage isVisible icon="icTickSolvedWhite" alertMessage="Plata a fost înregistrată" />
          </Stage>
        ),
      }}
    />
    <ThemedPart
      name="ReadMoreText"
      states={{
        'two lines': (
          <ReadMoreText text={LONG} numberOfLines={2} showMoreText="Vezi mai mult" showLessText="Vezi mai puțin" />
        ),
      }}
    />
    <ThemedPart name="SectionHeader" states={{ tappable: <Benefits /> }} />
    <ThemedPart name="Collapsible" states={{ primary: <Sections />, secondary: <Sections isSecondary /> }} />
    <ThemedPart
      name="Stepper"
      states={{
        'changed by a button': (
          <WithState initial={1}>
            {(step, setStep) => (
              <>
                <Stepper steps={['Date', 'Livrare', 'Plată'].map((i18nKey) => ({ i18nKey }))} activeStepIndex={step} />
                <QLButton type="secondary" title="Next step" onPress={() => setStep((step + 1) % 4)} />
              </>
            )}
          </WithState>
        ),
      }}
    />
    <ThemedPart
      name="DynamicTimeLine"
      states={{
        'three steps': (
          <View style={{ minHeight: 330 }}>
            <DynamicTimeLine
              steps={[
                { id: 'sim', title: 'Introdu cartela' },
                { id: 'restart', title: 'Repornește telefonul' },
                { id: 'call', title: 'Sună un prieten' },
              ]}
              initialActiveSections={[0]}
              renderStepBody={({ onNextStep, onSkipStep, onPreviousStep, index }) => (
                <View style={{ padding: 16, gap: 12 }}>
                  <QLText>Urmează pașii de pe ecran.</QLText>
                  <View style={{ flexDirection: 'row', flexWrap: 'wrap', alignItems: 'center', gap: 16 }}>
                    <QLButton title="Continuă" onPress={onNextStep} style={{ paddingHorizontal: 16 }} />
                    <LinkButton title="Sari peste" onPress={onSkipStep} textStyle={{ color: '#999999' }} />
                    {index > 0 && (
                      <LinkButton title="Înapoi" onPress={onPreviousStep} textStyle={{ color: '#999999' }} />
                    )}
                  </View>
                </View>
              )}
            />
          </View>
        ),
      }}
    />
  </>
);

/**
 * Draws the same three sections in either look. The type, the text and the background all follow
 * from isSecondary, so they change together; the negative margin widens the block by 16 on both
 * sides, letting the background reach past the padding of a parent.
 */
function Sections({ isSecondary }: { isSecondary?: boolean }) {
  // undefined counts as a prop that was not given, so without isSecondary both Collapsible and
  // QLText fall back on their own default type.
  const type = isSecondary ? 'secondary' : undefined;
  // Gives the section text the same type as the Collapsible around it, so that it suits the dark
  // red background when secondary. It is an ordinary function called while the items are built,
  // and it uses no hooks.
  const createText = (content: string) => <QLText type={type}>{content}</QLText>;
  return (
    <View style={{ marginHorizontal: -16, backgroundColor: isSecondary ? '#990000' : undefined }}>
      <Collapsible
        type={type}
        items={[
          { title: 'Cartela', icon: Images.ic_sim, content: createText('Cartela este activă.') },
          { title: 'Recompense', icon: Images.ic_rewards, isBlinking: true, content: createText('Ai două puncte.') },
          { title: 'Conexiune', icon: Images.ic_settings, status: 2, content: createText('Se verifică…') },
        ]}
      />
    </View>
  );
}

function Benefits() {
  // Read once and used twice, as the theme prop and to pick the arrow image, so the header and its
  // icon can't end up in different themes. The hook is also the reason for a separate component:
  // it runs beneath ThemedPart, where the header is drawn.
  const theme = useTheme();
  return (
    <SectionHeader
      theme={theme}
      title="Beneficii"
      rightText="Vezi toate"
      rightIcon={getThemeImages(theme.name).ic_chevron_right_red}
      subtitle="Ce primești în fiecare lună"
    />
  );
}
