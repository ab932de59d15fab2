import { memo, type ReactNode } from 'react';
import {
  Animated,
  type LayoutChangeEvent,
  Pressable,
  type PressableProps,
  type StyleProp,
  View,
  type ViewStyle,
} from 'react-native';
import { createCollapsedProps } from '../collapsedState';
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

type SectionProps<T> = Omit<AccordionProps<T>, 'sections' | 'activeSections' | 'style'> & {
  section: T;
  index: number;
  isActive: boolean;
};

function AccordionSection<T>({
  section,
  index,
  isActive,
  onPressHeader,
  touchableProps,
  renderSectionTitle,
  renderHeader,
  renderContent,
  renderSectionContainerStyle,
  sectionTestID,
  onSectionContainerLayout,
  onAnimationEnd,
}: SectionProps<T>) {
  const header = renderHeader(section, index, isActive);
  return (
    <View onLayout={(event) => onSectionContainerLayout?.(event, section, index, isActive)}>
      {renderSectionTitle?.(section, index, isActive)}
      <Animated.View testID={sectionTestID?.(index)} style={renderSectionContainerStyle?.(section, index, isActive)}>
        {onPressHeader ? (
          <Pressable
            accessibilityRole="button"
            aria-expanded={isActive}
            {...createCollapsedProps(isActive)}
            onPress={() => onPressHeader(index)}
            {...(typeof touchableProps === 'function' ? touchableProps(section, index) : touchableProps)}
          >
            {header}
          </Pressable>
        ) : (
          header
        )}
        <Expandable isOpen={isActive} onAnimationEnd={() => onAnimationEnd?.(keyOf(index), index, isActive)}>
          {renderContent(section, index, isActive)}
        </Expandable>
      </Animated.View>
    </View>
  );
}

const MemoizedSection = memo(AccordionSection) as typeof AccordionSection;

const keyOf = (index: number) => `section-${index}`;

/** In long lists, pass the same functions each time. Then only sections that open or close render again. */
export const Accordion = <T,>({ sections, activeSections, style, ...sectionProps }: AccordionProps<T>) => (
  <View style={style}>
    {sections.map((section, index) => (
      <MemoizedSection
        key={keyOf(index)}
        {...sectionProps}
        section={section}
        index={index}
        isActive={activeSections.includes(index)}
      />
    ))}
  </View>
);
