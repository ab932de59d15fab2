import { StyleSheet, View } from 'react-native';
import { Fonts, useTheme } from 'rn-qlx-foundation/Components/FoundationTheme';
import { Icon, type ImageSource } from 'rn-qlx-foundation/Components/Icon';
import { CompactText } from '../../../Components/Controls/CompactText';
import { GuardedTouchable } from '../../../Components/Controls/Touchable';
import type { SubTrayItem } from '../../../Customer/trayContent';
import { Colors } from '../../../Theme/AppTheme';
import { Badge, getBadgeSize } from './Badge';
import { useTrayText } from './trayText';

interface Props extends Pick<SubTrayItem, 'itemTitle' | 'itemSubTitle' | 'itemSubtitleWithBadge' | 'isCurrent'> {
  image?: ImageSource;
  notification?: number;
  onPress: () => void;
  index: number;
}

export function SubTrayItemView({ itemTitle, image, isCurrent, notification = 0, onPress, index, ...texts }: Props) {
  const { textColor: color, tutorialBackgroundColor } = useTheme().colors;
  const textOf = useTrayText();
  const subtitle = (notification > 0 && texts.itemSubtitleWithBadge) || texts.itemSubTitle;
  const textProps = { testID: `subTrayItemTitle${index}`, numberOfLines: 2 };
  return (
    <GuardedTouchable
      appearance={`${itemTitle} ${texts.itemSubTitle}`}
      testID={`subTrayItem${index}`}
      accessibilityState={{ selected: isCurrent }}
      onPress={onPress}
      style={styles.card}
    >
      <View style={[styles.panel, { backgroundColor: tutorialBackgroundColor }, isCurrent && styles.present]}>
        <CompactText {...textProps} maxFontScale={1.1} style={[styles.title, { color }]}>
          {textOf(itemTitle)}
        </CompactText>
        {subtitle ? (
          <CompactText {...textProps} maxFontScale={1.2} style={[styles.subtitle, { color }]}>
            {textOf(subtitle)}
          </CompactText>
        ) : null}
      </View>
      <Icon testID={`${index + 1}Icon`} name={image} size={96} style={styles.image} />
      {notification > 0 && (
        <Badge text={String(notification)} containerStyle={[styles.badge, { width: getBadgeSize(notification) }]} />
      )}
    </GuardedTouchable>
  );
}

const styles = StyleSheet.create({
  card: { width: 142, height: 182, marginRight: 10, paddingTop: 10 },
  panel: {
    height: 142,
    paddingBottom: 66,
    justifyContent: 'center',
    paddingHorizontal: 6,
    borderWidth: 2,
    borderRadius: 6,
    borderColor: 'transparent',
  },
  present: { borderColor: Colors.qlBlueLagoon },
  title: { ...Fonts.type.bold, fontSize: 16, lineHeight: 20, textAlign: 'center' },
  subtitle: { fontFamily: Fonts.type.QLFont, fontSize: 14, lineHeight: 18, textAlign: 'center' },
  image: { alignSelf: 'center', marginTop: -71 },
  badge: { top: 0, right: 10 },
});
