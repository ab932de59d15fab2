import type { ReactNode } from 'react';
import { type StyleProp, StyleSheet, type ViewStyle } from 'react-native';
import { FoundationTheme, Icon } from 'rn-qlx-foundation';
import type { ImageSource } from 'rn-qlx-foundation/Components/Icon';
import { Card } from './Card';
import { Circle, ContentLoader, Rect } from './ContentLoader';
import { Images } from './images';
import { QlText } from './QlText';
import { QlView } from './QlView';
import { ServiceIcon } from './ServiceIcon';

export interface HeadLineProps {
  title?: string;
  subtitle?: string;
  logo?: ImageSource;
  /** Defaults to a red arrow. Pass null for none. */
  arrow?: ImageSource;
  /** Whether it is a card that can be tapped, instead of a row with a line below. */
  isCard?: boolean;
  onPress?: () => void;
  /** Only for cards. */
  isLoading?: boolean;
  loader?: ReactNode;
  style?: StyleProp<ViewStyle>;
}

export function HeadLine({
  isCard,
  onPress,
  isLoading,
  loader = <HeadLinePlaceholder />,
  style,
  ...row
}: HeadLineProps) {
  const { fillColor } = FoundationTheme.useTheme().colors;
  if (!isCard) return <Row {...row} style={[styles.underlined, { borderColor: fillColor }, style]} />;
  return (
    <Card onPress={onPress}>
      <QlView alignItems="center" style={styles.card}>
        {isLoading ? (
          loader
        ) : (
          <QlView xs={11}>
            <Row {...row} style={style} />
          </QlView>
        )}
      </QlView>
    </Card>
  );
}

function Row({ title, subtitle, logo, arrow = Images.chevronRightRed, style }: HeadLineProps) {
  const { textColorThree: color } = FoundationTheme.useTheme().colors;
  return (
    <QlView row justify="space-between" alignItems="center" style={style}>
      <QlView row alignItems="center" style={styles.start}>
        {logo ? <ServiceIcon source={logo} /> : null}
        <QlView style={styles.texts}>
          <QlText i18nKey={title} size="h5" weight="bold" color={color} />
          {subtitle && <QlText i18nKey={subtitle} color={color} style={styles.subtitle} />}
        </QlView>
      </QlView>
      {arrow ? <Icon source={arrow} size={32} /> : null}
    </QlView>
  );
}

const HeadLinePlaceholder = () => (
  <ContentLoader height={60}>
    <Circle cx={20} cy={30} r={15} />
    <Rect x={56} y={10} width={120} height={16} />
    <Rect x={56} y={38} width={160} height={10} />
  </ContentLoader>
);

const styles = StyleSheet.create({
  underlined: { paddingVertical: 12, borderBottomWidth: 1 },
  card: { paddingVertical: 12 },
  start: { flexShrink: 1, gap: 16 },
  texts: { flexShrink: 1 },
  subtitle: { marginTop: 5, lineHeight: 22 },
});
