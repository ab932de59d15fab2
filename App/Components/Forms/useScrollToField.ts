import { type ComponentRef, useRef } from 'react';
import type { ScrollView, View } from 'react-native';
import { Spacing } from '../../Theme/AppTheme';

type FieldView = ComponentRef<typeof View>;

export function useScrollToField<Field extends string>() {
  const scroll = useRef<ScrollView>(null);
  const content = useRef<FieldView>(null);
  const fieldViews = useRef(new Map<Field, FieldView>()).current;
  return {
    scroll,
    /** Ref for the view inside the scroll view. Positions are measured relative to it. */
    content,
    /** Returns the `ref` for the view around a field. */
    getFieldRef: (field: Field) => (view: FieldView | null) => {
      if (view) fieldViews.set(field, view);
      else fieldViews.delete(field);
    },
    scrollToField(field: Field) {
      if (!content.current) return;
      const showAt = (_left: number, top: number) => scroll.current?.scrollTo({ y: top - Spacing.page });
      fieldViews.get(field)?.measureLayout(content.current, showAt);
    },
  };
}
