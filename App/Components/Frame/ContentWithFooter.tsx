import { type ReactNode, type Ref, useImperativeHandle, useRef } from 'react';
import { type ScrollView, type ScrollViewProps, StyleSheet, View } from 'react-native';
import { PageScrollView } from 'rn-qlx-foundation/Components/PageScrollView';
import { SpaceBelowContext, useSpaceBelow } from 'rn-qlx-foundation/Components/spaceBelow';
import { useIsRoomScarce } from 'rn-qlx-foundation/Components/textSize';
import { useDelayedCall } from 'rn-qlx-foundation/Components/useDelayedCall';

interface Props extends ScrollViewProps {
  footer: ReactNode;
  /** Keeps the footer at the bottom, for example because it contains a list that scrolls itself. */
  isFooterFixed?: boolean;
  ref?: Ref<ScrollView>;
}

/**
 * Scrolling content above its buttons. With large text or in a low window, the buttons scroll as well, so that they leave
 * room to read what the user confirms.
 */
export function ContentWithFooter({
  footer,
  isFooterFixed = false,
  contentContainerStyle,
  children,
  ref,
  ...scrollProps
}: Props) {
  const isFooterInside = useIsRoomScarce() && !isFooterFixed;
  const spaceBelow = useSpaceBelow();
  const scroll = useRef<ScrollView>(null);
  useImperativeHandle(ref, () => scroll.current as ScrollView);
  /** Shows that there is more below, in case the text happens to end where the screen does. */
  useDelayedCall(() => scroll.current?.flashScrollIndicators(), isFooterInside);
  return (
    <>
      <SpaceBelowContext value={isFooterInside ? spaceBelow : 0}>
        <PageScrollView ref={scroll} {...scrollProps} contentContainerStyle={styles.whole}>
          <View style={[styles.whole, contentContainerStyle]}>{children}</View>
          {isFooterInside && footer}
        </PageScrollView>
      </SpaceBelowContext>
      {!isFooterInside && footer}
    </>
  );
}

const styles = StyleSheet.create({ whole: { flexGrow: 1 } });
