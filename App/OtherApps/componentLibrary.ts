import { CommonActions, type NavigationContainerRef, type ParamListBase, StackActions } from '@react-navigation/native';
import { isAndroidDeviceWithNotch, isIPhoneDeviceWithNotch, isSmallDevice } from 'rn-qlx-foundation';

export const User_Types = { PAY_G: 'payG', PAY_M: 'payM' } as const;

export const PlatformUtils = { isIPhoneDeviceWithNotch, isAndroidDeviceWithNotch, isSmallDevice };

type Navigator = Pick<NavigationContainerRef<ParamListBase>, 'dispatch'>;
type Route = { name: string; params?: object };

/** Navigates with the navigator that it is given. This app uses `rootNavigationService` instead. */
export const NavigationService = {
  _navigator: undefined as Navigator | undefined,
  setTopLevelNavigator(navigator: Navigator) {
    this._navigator = navigator;
  },
  navigate(routeName: string, params?: object) {
    this._navigator?.dispatch(CommonActions.navigate(routeName, params, { pop: true, merge: true }));
  },
  goBack(key?: string) {
    this._navigator?.dispatch({ ...CommonActions.goBack(), source: key });
  },
  navigateWithResetAction(routeName: string, params: object = {}) {
    return this.reset([{ name: routeName, params }], 0);
  },
  push(routeName: string, params?: object) {
    this._navigator?.dispatch(StackActions.push(routeName, params));
  },
  pop(count?: number) {
    this._navigator?.dispatch(StackActions.pop(count));
  },
  popToTop() {
    this._navigator?.dispatch(StackActions.popToTop());
  },
  reset(routes: Route[], index: number) {
    const action = CommonActions.reset({ index, routes });
    this._navigator?.dispatch(action);
    return action;
  },
};
