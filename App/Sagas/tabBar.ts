import { put } from 'redux-saga/effects';
import { NavigationActions } from '../Store/navigation';
import { TabBarActions } from '../Store/tabBar';
import type { ActionOf } from '../Store/tools/slice';
import { watchLatest } from './tools/effects';

const SCREENS_WITH_TAB_BAR = ['ProductDetailsScreen', 'ProductListingScreen', 'ShoppingCartScreen'];

function* updateTabBar({ currentRoute }: ActionOf<typeof NavigationActions.setCurrentRoute>) {
  if (currentRoute) yield put(TabBarActions.toggleTabBar(SCREENS_WITH_TAB_BAR.includes(currentRoute)));
}

export function watchNavigation() {
  watchLatest(NavigationActions.setCurrentRoute, updateTabBar);
}
