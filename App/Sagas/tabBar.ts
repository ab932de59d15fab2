import { put } from 'redux-saga/effects';
import { NavigationActions } from '../Store/navigation';
import type { ActionOf } from '../Store/slice';
import { TabBarActions } from '../Store/tabBar';
import { watchLatest } from './tools/effects';

const SCREENS_WITH_TAB_BAR = ['ProductDetailsScreen', 'ProductListingScreen', 'ShoppingCartScreen'];

function* updateTabBar({ currentRoute }: ActionOf<typeof NavigationActions.setCurrentRoute>) {
  if (currentRoute) yield put(TabBarActions.toggleTabBar(SCREENS_WITH_TAB_BAR.includes(currentRoute)));
}

export function watchNavigation() {
  watchLatest(NavigationActions.setCurrentRoute, updateTabBar);
}
