import { SigmoTracker } from '../Analytics/SigmoTracker';

/** Handlers that count as using the control. Others are logged as custom events. */
const ACTIONS: Record<string, string[]> = {
  Button: ['onPress'],
  Switch: ['onValueChange'],
  Picker: ['onValueChange'],
  Touchable: ['onPress', 'onPressIn', 'onPressOut', 'onLongPress', 'onFocus', 'onBlurLongPress'],
  Slider: ['onSlidingComplete'],
  TextInput: ['onFocus', 'onBlur'],
  Text: ['onPress', 'onLongPress'],
  RefreshControl: ['onRefresh'],
  TabView: ['onViewChange'],
};

/** Reports the use of a control to the analytics library. */
export function trackEvent({ action, element, id }: { action: string; element: string; id: string }) {
  const name = `${element} - ${id}`;
  if (!ACTIONS[element]?.includes(action)) SigmoTracker.logCustomEvent(name, action);
  else if (element === 'RefreshControl') SigmoTracker.logEvent('UISwipe', name, 'Swiped page for refresh');
  else if (element === 'TabView') SigmoTracker.logEvent('UIChange', element, `Selected Page ${id}`);
  else SigmoTracker.logEvent('UIControl', name, action);
}
