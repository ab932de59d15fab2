import type { ImageProps } from 'expo-image';
import type { ComponentType } from 'react';
import type { Animated } from 'react-native';
import type { ItemNavigation } from '../../../Customer/dashboardContent';

/** Keyed by the image names in the operator's content. */
export type ImagesByName = Partial<Record<string, unknown>>;
export const getImage = (images: ImagesByName, name = '') =>
  (Object.hasOwn(images, name) ? images[name] : undefined) as ImageProps['source'];

/** Row of a group, or an app. */
export interface RowItem {
  name: string;
  componentId?: string;
  extraInfo: { title: string; icon?: string; navigation?: ItemNavigation };
}

export interface AppItem extends RowItem {
  extraInfo: RowItem['extraInfo'] & {
    /** URL that opens the app. */
    appSchema?: string;
    /** App Store ID, and the package name for Google Play. */
    appId?: string;
    packageInfo?: string;
  };
}

export interface DiscoveryItem {
  /**
   * "group" or "apps" for lists, "discover_fixed_component" for a square card. Any other value is a card that is as
   * high as its content.
   */
  type?: string;
  name?: string;
  /** Key of the component that renders a card. */
  componentId?: string;
  extraInfo?: { title?: string; image?: string; navigation?: ItemNavigation };
  moreText?: string;
  lessText?: string;
  subItems?: RowItem[];
}

export interface MainCardItem {
  name?: string;
  extraInfo?: object;
  error?: { errorText: string; errorHandler: () => void };
  [field: string]: unknown;
}

/** Sections with an unknown `componentName` aren't rendered. */
export interface DashboardSection {
  componentName?: string;
  title?: string;
  dashboardItems?: MainCardItem[];
  discoveryItems?: (DiscoveryItem | null)[];
}

export interface CardLifecycle {
  /** Called when the card becomes visible, possibly several times in a row. */
  init?: () => void;
  dispose?: () => void;
}

/** Ref of a `CardFrame`. */
export interface CardInstance extends CardLifecycle {
  /** Called while the surrounding area scrolls, with its scroll offset. */
  onScroll?: (offset: Animated.Value) => void;
}

// biome-ignore lint/suspicious/noExplicitAny: each card has its own props
export type CardComponents = Partial<Record<string, ComponentType<any>>>;
