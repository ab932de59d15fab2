// Used only by the operator's other apps.
import type { ReactNode } from 'react';
import { type StyleProp, StyleSheet, type ViewStyle } from 'react-native';
import { ContentLoader, Rect } from './ContentLoader';
import { QlText } from './QlText';
import { QlView } from './QlView';

interface Props {
  title?: string;
  subTitle?: string;
  isLoading?: boolean;
  loader?: ReactNode;
  style?: StyleProp<ViewStyle>;
  /** Replaces everything else. */
  children?: ReactNode;
}

export function Header({ title, subTitle, isLoading, loader = <HeaderPlaceholder />, style, children }: Props) {
  if (children) return children;
  return (
    <QlView alignItems="center" style={[styles.header, style]}>
      {isLoading ? (
        loader
      ) : (
        <QlView xs={11}>
          <QlText i18nKey={title} size="h3" weight="light" />
          <QlText i18nKey={subTitle} size="h3" weight="bold" />
        </QlView>
      )}
    </QlView>
  );
}

const HeaderPlaceholder = () => (
  <ContentLoader height={55}>
    <Rect x={0} y={10} width={150} height={10} />
    <Rect x={0} y={30} width={60} height={10} />
  </ContentLoader>
);

const styles = StyleSheet.create({ header: { marginTop: 25 } });
