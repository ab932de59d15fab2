/*
 * Lays out the rn-qlx-foundation components in titled groups, handing each group to BothThemes as
 * children. Most of the page is static and built by mapping over lists of types and names. Bars
 * and Movements are separate components because they keep state: one counts replays of the
 * percentage bars, the other holds the flag that runs the animations.
 */
import { useState } from 'react';
import { View } from 'react-native';
import {
  AnimationView,
  Badge,
  BadgeTypesList,
  Card,
  FoundationTheme,
  Icon,
  PercentageIndicator,
  QLButton,
  QLText,
  ShimmerPlaceholder,
  setLoadingConfigObject as shape,
  Toggle,
} from 'rn-qlx-foundation';
import { BothThemes } from './BothThemes';

const { DarkThemeColors, TypesList } = FoundationTheme;
/**
 * as const keeps the names as literal types, so Icon receives one of these names and not just any
 * string. They also serve as React keys, which is why a name may appear once.
 */
const GLYPHS = [
  'arrow-left',
  'arrow-right',
  'arrow-up',
  'arrow-down',
  'check',
  'clock',
  'close',
  'info',
  'plus',
  'refresh',
] as const;
/**
 * Without as const, 'row' and 'wrap' would widen to string and no longer fit the style types of
 * View. Wrapping lets badges and icons continue on a new line when the width runs out.
 */
const row = { flexDirection: 'row', flexWrap: 'wrap', alignItems: 'center', gap: 12 } as const;

/**
 * Fixes everything but the width, so line(140) and line(90) differ in length alone. It has to stay
 * above LOADING, which calls it while the module loads; a const arrow function can't be used
 * before its declaration has run.
 */
const line = (width: number) => shape('line', 1, width, { height: 12, margin: 6, borderRadius: 6 });
/**
 * One configuration serves both the loading main Card and the bare ShimmerPlaceholder, so a change
 * shows in both. as const keeps 'column' and the two lines a fixed tuple instead of a loose array
 * of mixed members.
 */
const LOADING = [
  {
    left: shape('circle', 1, 40, { margin: 10 }),
    main: ['column', line(140), line(90)] as const,
    right: line(50),
  },
  { main: shape('square', 2, 0, { height: 14, margin: 8, borderRadius: 4 }) },
];

const nothing = () => {};

/**
 * The last two button types are added to TypesList by hand, so the buttons cover two types that
 * the texts above don't. Each type doubles as key and title, so the button names the type it
 * shows.
 */
export const Foundation = () => (
  <>
    <BothThemes title="Texts">
      <QLText>Text</QLText>
      {TypesList.map((type) => (
        <QLText key={type} type={type} i18nKey="Text: {0}" placeHolders={[type]} />
      ))}
    </BothThemes>
    <BothThemes title="Buttons">
      {([...TypesList, 'quaternary', 'quinary'] as const).map((type) => (
        <QLButton key={type} type={type} title={type} onPress={nothing} />
      ))}
      <QLButton title="disabled" disabled onPress={nothing} />
      <QLButton type="secondary" title="disabled" disabled disabledTextStyle={{ color: 'white' }} onPress={nothing} />
      <QLButton
        title="with icons"
        onPress={nothing}
        leftIcon={{ type: 'simpleLine', name: 'plus', color: 'white', containerStyle: { marginRight: 10 } }}
        rightIcon={{ type: 'simpleLine', name: 'arrow-right', color: 'white', containerStyle: { marginLeft: 10 } }}
      />
      <QLButton
        type="secondary"
        title="dark by force"
        forceTheme={{ force: true, theme: DarkThemeColors }}
        onPress={nothing}
      />
      <QLButton title="Un text mult prea lung pentru un singur rând de buton" onPress={nothing} />
    </BothThemes>
    <BothThemes title="Badges, switches, line icons">
      <View style={row}>
        {BadgeTypesList.map((type) => (
          <Badge key={type} type={type} text={type} />
        ))}
      </View>
      <View style={row}>
        <Toggle accessibilityLabel="Off" />
        <Toggle accessibilityLabel="On" initialValue />
        <Toggle accessibilityLabel="Small, off" size="small" />
        <Toggle accessibilityLabel="Small, on" size="small" initialValue />
        <Toggle accessibilityLabel="Disabled" size="small" initialValue disabled />
      </View>
      <View style={row}>
        {GLYPHS.map((name) => (
          <Icon key={name} type="simpleLine" name={name} color="#999999" size={26} accessibilityLabel={name} />
        ))}
      </View>
    </BothThemes>
    <BothThemes title="Cards and placeholders">
      <Card type="main">
        <QLText style={{ padding: 15 }}>main</QLText>
      </Card>
      <Card type="main" isLoading loadingConfig={LOADING} />
      <View style={{ flexDirection: 'row', justifyContent: 'space-between' }}>
        <Card type="sec" isLoading loadingConfig={[{ main: ['column', line(80), line(110)] }]} />
        <View style={{ justifyContent: 'space-between' }}>
          <Card type="addMore" onPressCard={nothing} showAction>
            <QLText style={{ padding: 15 }}>press me</QLText>
          </Card>
          <Card type="addMore" hasShadow={false}>
            <QLText style={{ padding: 15 }}>no shadow</QLText>
          </Card>
        </View>
      </View>
      <ShimmerPlaceholder config={LOADING} />
    </BothThemes>
    <Bars />
    <Movements />
  </>
);

function Bars() {
  // Serves as the key of the View around the bars. Pressing "Again" takes it from 0 to 1, React
  // discards the old View and mounts a new one, and the bars start from the beginning; with a
  // fixed key they would stay mounted. The button sits outside that View and is kept. The vertical
  // bars start in turn through delay, with 0, 100, 200, 300 and 400 for positions 0 to 4, and use
  // their values as keys, so two equal values would clash.
  const [round, setRound] = useState(0);
  return (
    <BothThemes title="Percentages">
      <View key={round} style={{ gap: 15 }}>
        <PercentageIndicator value={30} animate />
        <PercentageIndicator value={70} animate animationType="scaleUp" color="#007c92" duration={1000} />
        <PercentageIndicator value={50} isAnimated={false} />
        <View style={{ flexDirection: 'row', height: 120, gap: 24 }}>
          {[80, 35, 100, 0, 60].map((value, position) => (
            <PercentageIndicator
              key={value}
              type="vertical"
              value={value}
              animate
              animationType="scaleUp"
              delay={100 * position}
            />
          ))}
        </View>
      </View>
      <QLButton type="secondary" title="Again" onPress={() => setRound(round + 1)} />
    </BothThemes>
  );
}

function Movements() {
  // One flag feeds both AnimationViews, so a press sends both the same change, and the next press
  // turns it back. The arrow fades from 1 to 0 and back to 1 as it moves by 120: halfway, at input
  // 0.5, its opacity is 0.
  const [run, setRun] = useState(false);
  return (
    <BothThemes title="Animations">
      <View style={row}>
        <AnimationView
          run={run}
          duration={600}
          interpolateValues={[
            { inputRange: [0, 0.5, 1], outputRange: [1, 0, 1], effect: 'opacity' },
            { inputRange: [0, 1], outputRange: [0, 120], effect: 'translateX', type: 'transform' },
          ]}
        >
          <Icon type="simpleLine" name="arrow-right" color="#999999" size={30} />
        </AnimationView>
      </View>
      <AnimationView
        type="text"
        run={run}
        interpolateValues={{ inputRange: [0, 1], outputRange: ['#999999', '#e60000'], effect: 'color' }}
      >
        A text that changes its colour
      </AnimationView>
      <QLButton type="secondary" title="Run" onPress={() => setRun(!run)} />
    </BothThemes>
  );
}
