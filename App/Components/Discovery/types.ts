import type { ImageProps } from 'expo-image';
import type { ComponentType } from 'react';
import type { Animated } from 'react-native';
import type { ItemNavigation } from '../../Customer/dashboardContent';

/** Pictures by the names under which the content asks for them. */
export type ImagesByName = Partial<Record<string, unknown>>;
export const getImage = (images: ImagesByName, name = '') =>
  (Object.hasOwn(images, name) ? images[name] : undefined) as ImageProps['source'];

/** A row of a group, or an app. */
export interface RowItem {
  name: string;
  componentId?: string;
  extraInfo: { title: string; icon?: string; navigation?: ItemNavigation };
}

export interface AppItem extends RowItem {
  extraInfo: RowItem['extraInfo'] & {
    /** The address that opens the app itself. */
    appSchema?: string;
    /** What the stores know it by: the App Store, and Android's. */
    appId?: string;
    packageInfo?: string;
  };
}

export interface DiscoveryItem {
  /** "group", "apps", "discover_fixed_component" for a square card; any other is a card as high as what it holds. */
  type?: string;
  name?: string;
  /** The component that draws a card. */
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

/** A part of the dashboard; one without a known name isn't drawn. */
export interface DashboardSection {
  componentName?: string;
  title?: string;
  dashboardItems?: MainCardItem[];
  /** The content may leave an empty place. */
  discoveryItems?: (DiscoveryItem | null)[];
}

/** What a card can be told by its frame; it need not listen. */
export interface CardLifecycle {
  /** The customer sees it. It may come several times. */
  init?: () => void;
  dispose?: () => void;
}

/** A card as the discovery section knows it. */
export interface CardInstance extends CardLifecycle {
  /** The area around it is scrolled; the value follows how far. */
  onScroll?: (offset: Animated.Value) => void;
}

// biome-ignore lint/suspicious/noExplicitAny: each card knows its own fields
export type CardComponents = Partial<Record<string, ComponentType<any>>>;
