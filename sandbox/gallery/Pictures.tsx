/*
 * Contact sheet of the images and animations used by the app. The nested image maps are flattened
 * once, when the module loads, and sorted by width, colour and theme into `GROUPS`, which
 * `Pictures` draws as grids. Animations are imported only when their `Film` mounts.
 */
import { Image } from 'expo-image';
import { useEffect, useState } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import { FoundationTheme } from 'rn-qlx-foundation';
import { Lottie } from '../../App/Components/Frame/lazyLibraries';
import { Images } from '../../App/Theme/Images';

interface Picture {
  /**
   * Its presence marks a leaf: `entries` descends into any object without a `uri`, so `{ menu: {
   * home: { uri } } }` yields the key `menu.home`.
   */
  uri: string;
  width: number;
  height: number;
}
type Entry = [key: string, picture: Picture];

/** Flattens nested groups to "group.key". */
const entries = (map: object): Entry[] =>
  Object.entries(map).flatMap(([key, value]): Entry[] =>
    'uri' in value ? [[key, value]] : entries(value).map(([inner, picture]) => [`${key}.${inner}`, picture]),
  );

const app = entries(Images);
const light = entries(FoundationTheme.getThemeImages('light'));
const dark = entries(FoundationTheme.getThemeImages('dark'));

/**
 * Widths up to 40 are icons, those above 140 are large, and 41 to 140 falls to `isBetween`.
 */
const isIcon = ([, { width }]: Entry) => width <= 40;
const isLarge = ([, { width }]: Entry) => width > 140;
const isBetween = (entry: Entry) => !isIcon(entry) && !isLarge(entry);
/**
 * Goes by the name alone, in either the key or the file address, and not by the pixels.
 */
const isWhite = ([key, { uri }]: Entry) => /white|visaPay/i.test(key + uri);
/**
 * True when the light theme has no entry with both the same key and the same file, which leaves
 * out pictures the two themes share.
 */
const isOfDarkTheme = ([key, { uri }]: Entry) =>
  !light.some(([other, picture]) => key === other && uri === picture.uri);

/**
 * Puts a zero-width space before capitals, underscores and dots so that long keys can wrap in
 * narrow cells: `menu.homeIcon` may break into `menu`, `.home` and `Icon`.
 */
const breakable = (key: string) => key.replace(/(?=[A-Z_.])/g, '\u200b');

/**
 * Groups may overlap: a large white app picture appears both on colour and among the
 * illustrations. A column count of 5 also selects the fixed 40 by 40 size, while other counts fill
 * the cell at the picture's own ratio.
 */
const GROUPS: [title: string, background: string, columns: number, shown: Entry[]][] = [
  ['App, icons', '#FFFFFF', 5, app.filter((entry) => isIcon(entry) && !isWhite(entry))],
  ['App, on colour', '#E60000', 5, app.filter(isWhite)],
  ['App, marks and menus', '#EBEBEB', 5, app.filter((entry) => isBetween(entry) && !isWhite(entry))],
  ['App, illustrations', '#CCCCCC', 2, app.filter(isLarge)],
  ['Foundation, light', '#FFFFFF', 5, light.filter((entry) => !isLarge(entry) && !isWhite(entry))],
  [
    'Foundation, dark',
    '#333333',
    5,
    dark.filter((entry) => !isLarge(entry) && (isWhite(entry) || isOfDarkTheme(entry))),
  ],
  ['Foundation, illustrations', '#CCCCCC', 3, [...light, ...dark.filter(isOfDarkTheme)].filter(isLarge)],
];

const FILMS = {
  spinnerRed: () => import('../../App/Images/Animations/spinnerRed.json'),
  spinnerWhite: () => import('../../App/Images/Animations/spinnerWhite.json'),
  payment: () => import('../../App/Images/Animations/payment.json'),
  trayPanelLight: () => import('../../App/Images/Animations/trayPanelLight.json'),
  trayPanelDark: () => import('../../App/Images/Animations/trayPanelDark.json'),
};

/**
 * `load` must keep its identity between renders, as the loaders in `FILMS` do; an inline function
 * would start the import again after each render. Nothing is drawn until the file arrives, since
 * its `w` and `h` set the aspect ratio.
 */
function Film({ load }: { load: () => Promise<{ default: { w: number; h: number } }> }) {
  const [film, setFilm] = useState<{ w: number; h: number }>();
  useEffect(() => {
    load().then((file) => setFilm(file.default));
  }, [load]);
  return film && <Lottie source={film} autoPlay loop style={{ width: '100%', aspectRatio: film.w / film.h }} />;
}

export const Pictures = () => (
  <>
    {GROUPS.map(([title, backgroundColor, columns, shown]) => (
      <View key={title} style={[styles.group, { backgroundColor }]}>
        <Text style={styles.title}>{title}</Text>
        {shown.map(([key, picture]) => (
          <View key={key + picture.uri} style={[styles.cell, { width: `${100 / columns}%` }]}>
            <Image
              source={picture}
              contentFit="contain"
              style={columns === 5 ? styles.small : { width: '100%', aspectRatio: picture.width / picture.height }}
            />
            <Text style={styles.key}>{breakable(key)}</Text>
          </View>
        ))}
      </View>
    ))}
    <View style={[styles.group, { backgroundColor: '#CCCCCC' }]}>
      <Text style={styles.title}>Animations</Text>
      {Object.entries(FILMS).map(([name, load]) => (
        <View key={name} style={[styles.cell, { width: '33%' }]}>
          <Film load={load} />
          <Text style={styles.key}>{name}</Text>
        </View>
      ))}
    </View>
  </>
);

const styles = StyleSheet.create({
  group: { flexDirection: 'row', flexWrap: 'wrap', rowGap: 10, marginHorizontal: -15, padding: 10 },
  title: { width: '100%', fontSize: 16, color: '#666666' },
  cell: { alignItems: 'center', gap: 4, padding: 4 },
  small: { width: 40, height: 40 },
  key: { fontSize: 8, textAlign: 'center', color: '#666666' },
});
