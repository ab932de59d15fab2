// Used only by the operator's other apps.
import { type ReactNode, useState } from 'react';
import { type LayoutChangeEvent, StyleSheet, View } from 'react-native';
import { useTheme } from './FoundationTheme';
import { LinkButton } from './LinkButton';
import { QLText } from './QLText';

interface Props {
  text: string;
  numberOfLines: number;
  showMoreText: string;
  showLessText: string;
  /** Called before the text expands or collapses. */
  onShowMoreToggle?: (isExpanding: boolean) => void;
  renderContent?: (isExpanded: boolean) => ReactNode;
}

export function ReadMoreText({
  text,
  numberOfLines,
  showMoreText,
  showLessText,
  onShowMoreToggle,
  renderContent,
}: Props) {
  const { showMoreColor } = useTheme().colors;
  const [isExpanded, setExpanded] = useState(false);
  const [heights, setHeights] = useState({ whole: 0, shown: 0 });
  const measure = (part: keyof typeof heights) => (event: LayoutChangeEvent) => {
    const { height } = event.nativeEvent.layout;
    setHeights((previous) => ({ ...previous, [part]: height }));
  };
  const isCut = heights.whole > heights.shown + 1;

  return (
    <View>
      <View aria-hidden importantForAccessibility="no-hide-descendants" style={styles.measured}>
        <QLText i18nKey={text} style={styles.text} onLayout={measure('whole')} />
      </View>
      <QLText
        i18nKey={text}
        numberOfLines={isExpanded ? undefined : numberOfLines}
        style={styles.text}
        onLayout={measure('shown')}
      />
      {renderContent?.(isExpanded)}
      {(isCut || isExpanded) && (
        <LinkButton
          title={isExpanded ? showLessText : showMoreText}
          textStyle={[styles.link, { color: showMoreColor }]}
          onPress={() => {
            onShowMoreToggle?.(!isExpanded);
            setExpanded(!isExpanded);
          }}
        />
      )}
    </View>
  );
}

const styles = StyleSheet.create({
  measured: { position: 'absolute', left: 0, right: 0, opacity: 0, pointerEvents: 'none' },
  text: { marginTop: 16.6, fontSize: 16.6, lineHeight: 25 },
  link: { marginTop: 12.5, fontSize: 16.6, lineHeight: 22, textAlign: 'center' },
});
