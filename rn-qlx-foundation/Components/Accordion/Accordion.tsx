import type { ReactNode } from 'react';
import {
  Animated,
  type LayoutChangeEvent,
  Pressable,
  type PressableProps,
  type StyleProp,
  View,
  type ViewStyle,
} from 'react-native';
import { Expandable } from './Expandable';

export interface AccordionProps<T> {
  sections: readonly T[];
  /** Indexes of the open sections. */
  activeSections: readonly number[];
  /** Omit it for headers that can't be tapped. */
  onPressHeader?: (index: number) => void;
  touchableProps?: PressableProps | ((section: T, index: number) => PressableProps);
  renderSectionTitle?: (section: T, index: number, isActive: boolean) => ReactNode;
  renderHeader: (section: T, index: number, isActive: boolean) => ReactNode;
  renderContent: (section: T, index: number, isActive: boolean) => ReactNode;
  renderSectionContainerStyle?: (section: T, index: number, isActive: boolean) => object | undefined;
  sectionTestID?: (index: number) => string;
  onSectionContainerLayout?: (event: LayoutChangeEvent, section: T, index: number, isActive: boolean) => void;
  onAnimationEnd?: (key: string, index: number, isActive: boolean) => void;
  style?: StyleProp<ViewStyle>;
}

export function Accordion<T>({
  sections,
  activeSections,
  onPressHeader,
  touchableProps,
  renderSectionTitle,
  renderHeader,
  renderContent,
  renderSectionContainerStyle,
  sectionTestID,
  onSectionContainerLayout,
  onAnimationEnd,
  style,
}: AccordionProps<T>) {
  const section = (item: T, index: number) => {
    const isActive = activeSections.includes(index);
    const key = `section-${index}`;
    const header = renderHeader(item, index, isActive);
    return (
      <View key={key} onLayout={(event) => onSectionContainerLayout?.(event, item, index, isActive)}>
        {renderSectionTitle?.(item, index, isActive)}
        <Animated.View testID={sectionTestID?.(index)} style={renderSectionContainerStyle?.(item, index, isActive)}>
          {onPressHeader ? (
            <Pressable
              accessibilityRole="button"
              aria-expanded={isActive}
              onPress={() => onPressHeader(index)}
              {...(typeof touchableProps === 'function' ? touchableProps(item, index) : touchableProps)}
            >
              {header}
            </Pressable>
          ) : (
            header
          )}
          <Expandable isOpen={isActive} onAnimationEnd={() => onAnimationEnd?.(key, index, isActive)}>
            {renderContent(item, index, isActive)}
          </Expandable>
        </Animated.View>
      </View>
    );
  };
  return <View style={style}>{sections.map(section)}</View>;
}
