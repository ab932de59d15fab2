import { useState } from 'react';
import { FlatList, Text, TextInput } from 'react-native';
import { QLButton } from 'rn-qlx-foundation';
import { BottomSheetModal, type BottomSheetModalProps } from '../../App/Components/Sheets/BottomSheetModal';
import { Sheet } from '../../App/Components/Sheets/Sheet';
import { PaymentPage } from '../../App/Components/Web/PaymentPage';
import { PAGE_ORIGINS } from '../../App/Platform/sandbox.web';
import { Colors, Fonts } from '../../App/Theme/AppTheme';
import { CoveredSheet } from './CoveredSheet';

const text = { ...Fonts.quorvel.regular, fontSize: 16, lineHeight: 22 };
const lines = (count: number) => Array.from({ length: count }, (_, position) => `Rândul ${position + 1}`);

const Tall = () => lines(30).map((line) => <Text key={line} style={[text, { paddingVertical: 10 }]}>{`${line}`}</Text>);
const Field = () => (
  <>
    {lines(9).map((line) => (
      <Text key={line} style={[text, { paddingVertical: 10 }]}>
        {line}
      </Text>
    ))}
    <TextInput
      aria-label="Suma"
      defaultValue="50"
      style={{ ...text, padding: 12, borderWidth: 1, borderColor: Colors.qlIron, borderRadius: 6 }}
    />
  </>
);
const List = () => (
  <FlatList
    data={lines(500)}
    keyExtractor={(line) => line}
    renderItem={({ item }) => <Text style={[text, { padding: 15 }]}>{item}</Text>}
  />
);

/** What differs from one to the next. */
const SAMPLES: Record<string, Partial<BottomSheetModalProps>> = {
  Red: { title: 'Alege opțiune', children: <Text style={[text, { color: 'white' }]}>Trage în jos.</Text> },
  White: { type: 'secondary', title: 'Reîncărcare', children: <Text style={text}>Trage în jos.</Text> },
  'Cannot be dragged': {
    type: 'secondary',
    title: 'Plată',
    swipeDirection: null,
    children: <Text style={text}>Închide cu crucea, lângă ea sau cu tasta înapoi.</Text>,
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
    children: <PaymentPage url3DS={`${PAGE_ORIGINS.strangers}/given`} onPaid={() => {}} />,
  },
  'Whole screen': {
    type: 'secondary',
    hiddenHeader: true,
    minHeight: '100%',
    maxHeight: '100%',
    customBgColor: ['#F4F4F4', '#F4F4F4', '#F4F4F4'],
    children: <Text style={[text, { paddingTop: 40 }]}>Fără titlu</Text>,
  },
};

export function Sheets() {
  const [open, setOpen] = useState<string>();
  const [next, setNext] = useState<string>();
  const [shown, setShown] = useState('');
  const close = () => setOpen(undefined);
  return (
    <>
      {Object.keys(SAMPLES).map((name) => (
        <QLButton key={name} title={name} type="secondary" onPress={() => setOpen(name)} />
      ))}
      <QLButton title="Locked, then another" type="secondary" onPress={() => setOpen('locked')} />
      <CoveredSheet />
      <Text>{shown}</Text>
      {Object.entries(SAMPLES).map(([name, sample]) => (
        <BottomSheetModal
          key={name}
          isModalVisible={open === name}
          toggleModal={close}
          onDismiss={close}
          onBackButtonPress={close}
          onShow={() => setShown(`${name} is shown`)}
          onHide={() => setShown(`${name} is gone`)}
          {...sample}
        />
      ))}
      <Sheet
        isVisible={open === 'locked'}
        isLocked
        onClose={close}
        onHidden={() => {
          setOpen(next);
          setNext(undefined);
        }}
      >
        <Text style={[text, { padding: 20 }]}>Nu poate fi trasă, nici închisă altfel.</Text>
        <QLButton
          title="Continuă"
          style={{ margin: 20 }}
          onPress={() => {
            setNext('White');
            close();
          }}
        />
      </Sheet>
    </>
  );
}
