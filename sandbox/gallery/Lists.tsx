import { Image } from 'expo-image';
import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { ChoiceList } from '../../App/Components/Forms/ChoiceList';
import { SearchableList } from '../../App/Components/Forms/SearchableList';
import { Images } from '../../App/Theme/Images';

const LINES = Array.from({ length: 300 }, (_, line) => `0722 ${String(100_200 + 37 * line).replace(/(...)$/, ' $1')}`);

const ACCOUNTS = [
  { id: '1', name: 'Construcții Montaj Stoica & Asociații S.R.L. – punctul de lucru Cluj-Napoca', isOpen: true },
  { id: '2', name: 'Ana Pop', isOpen: true },
  { id: '3', name: '0733 300 400', isOpen: false },
];

export function Lists() {
  const [line, setLine] = useState(LINES[140]);
  const [account, setAccount] = useState('2');
  return (
    <>
      <View style={styles.place}>
        <SearchableList
          placeholder="Caută număr…"
          keyboardType="numeric"
          search={(text) => LINES.filter((each) => each.includes(text))}
          keyOf={(each) => each}
          rowOf={(title) => ({ title, note: 'Abonament', picture: <Picture source={Images.icORBMobile} /> })}
          chosen={line}
          onChoose={setLine}
          mark="radio"
        />
      </View>
      <View style={styles.low}>
        <ChoiceList
          items={ACCOUNTS}
          keyOf={({ id }) => id}
          rowOf={({ name, isOpen }) => ({
            title: name,
            picture: <Picture source={Images.icBan} />,
            isDisabled: !isOpen,
            aside: isOpen ? undefined : 'neeligibil',
          })}
          chosen={account}
          onChoose={({ id }) => setAccount(id)}
          mark="arrow"
        />
      </View>
    </>
  );
}

const Picture = ({ source }: { source: number }) => <Image source={source} style={styles.picture} />;

const styles = StyleSheet.create({
  place: { height: 460, backgroundColor: '#ffffff' },
  low: { height: 200, backgroundColor: '#ffffff' },
  picture: { width: 28, height: 28 },
});
