import { flexTexts } from '../../Localisation/flexTexts';

export interface Step {
  title: string;
  /** 0 = done, 1 = current, 2 = upcoming. */
  status: 0 | 1 | 2;
}

const { cart, portIn, identity, delivery, summary } = flexTexts.steps;
const WITH_PORT_IN = [cart, portIn, identity, delivery, summary];
const NEW_NUMBER = [cart, delivery, summary];
const OWN_NUMBER = [cart, summary];

const createSteps = (current: string, titles: string[]) =>
  titles.map((title, index): Step => {
    const distance = index - titles.indexOf(current);
    return { title, status: distance < 0 ? 0 : distance === 0 ? 1 : 2 };
  });

/**
 * Steps for each screen. `SIMPLE` orders get a new number, `PREPAID` orders keep a prepaid one, the others port a
 * number.
 */
export const STEPPER_CONFIG = {
  CART_SCREEN: createSteps(cart, WITH_PORT_IN),
  CART_SCREEN_SIMPLE: createSteps(cart, NEW_NUMBER),
  CART_SCREEN_PREPAID: createSteps(cart, OWN_NUMBER),
  PORT_IN_DATA: createSteps(portIn, WITH_PORT_IN),
  COLLECT_DATA_SCREEN: createSteps(identity, WITH_PORT_IN),
  DELIVERY_SCREEN: createSteps(delivery, WITH_PORT_IN),
  DELIVERY_SCREEN_SIMPLE: createSteps(delivery, NEW_NUMBER),
  SUMMARY_SCREEN: createSteps(summary, WITH_PORT_IN),
  SUMMARY_SCREEN_SIMPLE: createSteps(summary, NEW_NUMBER),
  SUMMARY_SCREEN_PREPAID: createSteps(summary, OWN_NUMBER),
};
