import { type ComponentRef, useRef } from 'react';
import type { ScrollView, View } from 'react-native';
import { Spacing } from '../../Theme/AppTheme';

type Place = ComponentRef<typeof View>;

/** Knows where the fields of a long form stand, and brings the one with a fault into view. */
export function useScrollToField<Field extends string>() {
  const scroll = useRef<ScrollView>(null);
  const content = useRef<Place>(null);
  const places = useRef(new Map<Field, Place>()).current;
  return {
    scroll,
    /** For the view inside the scroll view: places are measured from it. */
    content,
    /** The `ref` for the view around a field. */
    place: (field: Field) => (view: Place | null) => {
      if (view) places.set(field, view);
      else places.delete(field);
    },
    show(field: Field) {
      if (!content.current) return;
      const showAt = (_left: number, top: number) => scroll.current?.scrollTo({ y: top - Spacing.page });
      places.get(field)?.measureLayout(content.current, showAt);
    },
  };
}
