/*
 * Gallery page for the two sheet components. Every entry of `SAMPLES` becomes a button plus a
 * `BottomSheetModal`, all driven by the single `open` name in `Sheets`. The plain `Sheet` samples
 * keep their own visibility through `WithState`, and `Locked` joins both worlds by opening a modal
 * sample once its own sheet is hidden. The last show or hide event is written out as text.
 */
import { useState } from 'react';
import { FlatList, TextInput, View } from 'react-native';
import { QLButton } from 'rn-qlx-foundation';
import { BottomSheetModal, type BottomSheetModalProps } from '../../App/Components/Sheets/BottomSheetModal';
import { Sheet } from '../../App/Components/Sheets/Sheet';
import { PaymentPage } from '../../App/Components/Web/PaymentPage';
import { PAGE_ORIGINS } from '../../App/Platform/sandbox.web';
import { Colors, Fonts } from '../../App/Theme/AppTheme';
import { CoveredSheet } from './CoveredSheet';
import { BodyText, noop, Part, WithState } from './Part';

/**
 * `lines(3)` gives `Rândul 1` to `Rândul 3`. The numbering makes each text unique, which lets the
 * callers use it as a key.
 */
const lines = (count: number) => Array.from({ length: count }, (_, position) => `Rândul ${position + 1}`);

const Line = ({ children }: { children: string }) => (
  <View style={{ paddingVertical: 10 }}>
    <BodyText>{children}</BodyText>
  </View>
);
/**
 * Thirty rows, to make the content outgrow the sheet.
 */
const Tall = () => lines(30).map((line) => <Line key={line}>{line}</Line>);
/**
 * Nine rows push the input down, so that focusing it shows how the sheet deals with a field low in
 * its content.
 */
const Field = () => (
  <>
    {lines(9).map((line) => (
      <Line key={line}>{line}</Line>
    ))}
    <TextInput
      aria-label="Suma"
      defaultValue="50"
      style={{
        ...Fonts.quorvel.regular,
        fontSize: 16,
        padding: 12,
        borderWidth: 1,
        borderColor: Colors.qlIron,
        borderRadius: 6,
      }}
    />
  </>
);
/**
 * A `FlatList` renders its 500 rows in windows and scrolls by itself, which is why its sample sets
 * `hasOwnScroll`.
 */
const List = () => (
  <FlatList data={lines(500)} keyExtractor={(line) => line} renderItem={({ item }) => <Line>{item}</Line>} />
);

/**
 * Each key is at once the label, the button title and the value compared with `open`. `White` is
 * also opened by name from `Sheets`, so renaming that key alone would leave the locked sample with
 * nothing to open.
 */
const SAMPLES: Record<string, Partial<BottomSheetModalProps>> = {
  Red: { title: 'Alege opțiune', children: <BodyText color="#ffffff">Trage în jos.</BodyText> },
  White: { type: 'secondary', title: 'Reîncărcare', children: <BodyText>Trage în jos.</BodyText> },
  'Cannot be dragged': {
    type: 'secondary',
    title: 'Plată',
    swipeDirection: null,
    children: <BodyText>Închide cu crucea, lângă ea sau cu tasta înapoi.</BodyText>,
  },
  Tall: { type: 'secondary', title: 'Un titlu mai lung decât încape pe un singur rând al foii', children: <Tall /> },
  'With a field': { type: 'secondary', title: 'Altă sumă', children: <Field /> },
  'Long list': { type: 'secondary', title: 'Contacte', minHeight: '80%', hasOwnScroll: true, children: <List /> },
  'Card page': {
    type: 'secondary',
    title: 'Reîncărcare',
    minHeight: '90%',
    swipeDirection: null,
    closeIconHidden: true,
    applyContentPaddingHorizontal: false,
    hasOwnScroll: true,
    children: <PaymentPage url3DS={`${PAGE_ORIGINS.strangers}/given`} onPaid={noop} />,
  },
  'Whole screen': {
    type: 'secondary',
    hiddenHeader: true,
    title: 'Reîncărcare', // for screen readers only
    minHeight: '100%',
    maxHeight: '100%',
    hasHandle: false,
    customBgColor: ['#F4F4F4', '#F4F4F4', '#F4F4F4'],
    children: (
      <View style={{ paddingTop: 40 }}>
        <BodyText>Fără titlu</BodyText>
      </View>
    ),
  },
};

export function Sheets() {
  // Holding one name instead of a flag per sample means that at most one of these modals is
  // visible; `undefined` closes them all.
  const [open, setOpen] = useState<string>();
  // Written by `onShow` and `onHide`, not by the buttons, so it reports what the sheet itself
  // signalled.
  const [shown, setShown] = useState('');
  const close = () => setOpen(undefined);
  // Builds `[name, element]` pairs, which `Object.fromEntries` turns into the `states` map below.
  // The sample is spread last, so a prop it sets wins over the shared ones; a sample with its own
  // `onClose` would have to reset `open` itself.
  const samples = Object.entries(SAMPLES).map(([name, sample]) => [
    name,
    <View key={name}>
      <QLButton title={name} type="secondary" onPress={() => setOpen(name)} />
      <BottomSheetModal
        isModalVisible={open === name}
        onClose={close}
        onShow={() => setShown(`${name} is shown`)}
        onHide={() => setShown(`${name} is hidden`)}
        {...sample}
      />
    </View>,
  ]);
  return (
    <>
      <Part
        name="BottomSheetModal"
        states={{ ...Object.fromEntries(samples), 'last event': <BodyText>{shown}</BodyText> }}
      />
      <Part
        name="Sheet"
        states={{
          plain: (
            <WithState initial={false}>
              {(isVisible, setVisible) => (
                <>
                  <QLButton title="Sheet" type="secondary" onPress={() => setVisible(true)} />
                  <Sheet isVisible={isVisible} onClose={() => setVisible(false)}>
                    <View style={{ padding: 40 }}>
                      <BodyText>Trage de mâner, apasă lângă foaie sau folosește tasta înapoi.</BodyText>
                    </View>
                  </Sheet>
                </>
              )}
            </WithState>
          ),
          'custom panel without a handle': (
            <WithState initial={false}>
              {(isVisible, setVisible) => (
                <>
                  <QLButton title="Own panel" type="secondary" onPress={() => setVisible(true)} />
                  <Sheet
                    isVisible={isVisible}
                    onClose={() => setVisible(false)}
                    hasHandle={false}
                    panelStyle={{ borderTopLeftRadius: 24, borderTopRightRadius: 24, padding: 24 }}
                    header={<BodyText>Antet</BodyText>}
                  >
                    <BodyText>Conținut</BodyText>
                  </Sheet>
                </>
              )}
            </WithState>
          ),
          'covered by another screen': <CoveredSheet />,
          'locked, then another': <Locked openNext={() => setOpen('White')} />,
        }}
      />
    </>
  );
}

/** iOS only shows the next sheet after the previous one has closed. */
function Locked({ openNext }: { openNext: () => void }) {
  // The only way to `false` is the button inside the sheet, because `onClose` does nothing. That
  // button just hides this sheet; `openNext` is handed over as `onHidden` so the next one is
  // requested after the hiding and not together with it.
  const [isVisible, setVisible] = useState(false);
  return (
    <>
      <QLButton title="Locked, then another" type="secondary" onPress={() => setVisible(true)} />
      <Sheet isVisible={isVisible} isLocked onClose={noop} onHidden={openNext}>
        <View style={{ padding: 20, gap: 20 }}>
          <BodyText>Nu poate fi trasă, nici închisă altfel.</BodyText>
          <QLButton title="Continuă" onPress={() => setVisible(false)} />
        </View>
      </Sheet>
    </>
  );
}
