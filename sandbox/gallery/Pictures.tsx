import { Image } from 'expo-image';
import { StyleSheet, Text, View } from 'react-native';
import { Images } from '../../App/Theme/Images';
import {
  DarkImages,
  Images as Foundation,
  LightImages,
  TImages,
} from '../../rn-qlx-foundation/Components/Themes/images';

interface Picture {
  uri: string;
  width: number;
  height: number;
}
type Pictures = Record<string, Picture>;

const isPicture = (value: object): value is Picture => 'uri' in value;

/** Groups within a map stand beside its own pictures, as "group.key". */
const flat = (map: object): Pictures =>
  Object.fromEntries(
    Object.entries(map).flatMap(([key, value]) =>
      isPicture(value)
        ? [[key, value]]
        : Object.entries(flat(value)).map(([inner, picture]) => [`${key}.${inner}`, picture]),
    ),
  );

const chosen = (map: object, isChosen: (key: string, picture: Picture) => boolean): Pictures =>
  Object.fromEntries(Object.entries(flat(map)).filter(([key, picture]) => isChosen(key, picture)));

const isSmall = ({ width }: Picture) => width <= 48;
const isWhite = (key: string, { uri }: Picture) => /white/i.test(key + uri);

const GROUPS: [title: string, background: string, pictures: Pictures][] = [
  ['App', '#FFFFFF', chosen(Images, (key, picture) => isSmall(picture) && !isWhite(key, picture))],
  ['App, on colour', '#E60000', chosen(Images, (key, picture) => isSmall(picture) && isWhite(key, picture))],
  ['App, drawings', '#F4F4F4', chosen(Images, (_, picture) => !isSmall(picture))],
  ['Foundation, light', '#FFFFFF', chosen(LightImages, (key, picture) => isSmall(picture) && !isWhite(key, picture))],
  [
    'Foundation, dark',
    '#333333',
    chosen(DarkImages, (key, picture) => isSmall(picture) && picture !== flat(LightImages)[key]),
  ],
  ['Foundation, drawings', '#CCCCCC', chosen({ ...Foundation, TImages }, (_, picture) => !isSmall(picture))],
];

export const Pictures = () =>
  GROUPS.map(([title, background, pictures]) => (
    <View key={title} style={[styles.group, { backgroundColor: background }]}>
      <Text style={[styles.title, styles.label]}>{title}</Text>
      {Object.entries(pictures).map(([key, picture]) => (
        <View key={key} style={isSmall(picture) ? styles.icon : styles.drawing}>
          <Image
            source={picture}
            contentFit="contain"
            style={isSmall(picture) ? styles.small : { width: '100%', aspectRatio: picture.width / picture.height }}
          />
          <Text style={[styles.key, styles.label]}>{key}</Text>
        </View>
      ))}
    </View>
  ));

const styles = StyleSheet.create({
  group: { flexDirection: 'row', flexWrap: 'wrap', rowGap: 14, marginHorizontal: -15, padding: 15 },
  title: { width: '100%', fontSize: 16 },
  icon: { alignItems: 'center', gap: 4, width: '20%' },
  small: { width: 32, height: 32 },
  drawing: { gap: 4, width: '50%', padding: 6 },
  key: { fontSize: 8, textAlign: 'center' },
  label: { color: '#979797' },
});
