import { Dimensions } from 'react-native';

const SIZES = /\b(font(?:-size)?|line-height):\s*([\d.]+)px/g;
const PROPERTIES = ['fontSize', 'lineHeight'] as const;

/** Emulates the phone's text size setting, which browsers don't have. */
export function setTextSize(scale: number) {
  setFontScale(scale);
  const scaleRule = (rule: string) => rule.replace(SIZES, (_, name, size) => `${name}:${Number(size) * scale}px`);
  for (const sheet of document.styleSheets) {
    const rules = [...sheet.cssRules].map(({ cssText }) => cssText);
    rules.forEach((rule, index) => {
      if (scaleRule(rule) === rule) return;
      sheet.deleteRule(index);
      sheet.insertRule(scaleRule(rule), index);
    });
  }
  const insertRule = CSSStyleSheet.prototype.insertRule;
  CSSStyleSheet.prototype.insertRule = function (rule, index) {
    return insertRule.call(this, scaleRule(rule), index);
  };
  enlargeOwnStyles(scale);
}

function setFontScale(fontScale: number) {
  const change = (window: object) => Object.assign(window, { fontScale });
  Dimensions.addEventListener('change', ({ window }) => change(window));
  change(Dimensions.get('window'));
  visualViewport?.dispatchEvent(new Event('resize'));
}

/** Scales inline styles, which React Native uses for sizes that depend on props. */
function enlargeOwnStyles(scale: number) {
  const scaledStyles = new WeakMap<HTMLElement, Record<string, string>>();
  const enlarge = (element: HTMLElement) => {
    const scaledSizes = scaledStyles.get(element) ?? {};
    scaledStyles.set(element, scaledSizes);
    for (const name of PROPERTIES) {
      const size = element.style[name];
      if (!size.endsWith('px') || size === scaledSizes[name]) continue;
      element.style[name] = `${Number.parseFloat(size) * scale}px`;
      scaledSizes[name] = element.style[name]; // read back, because the browser rounds it
    }
  };
  const enlargeIn = (root: ParentNode) => root.querySelectorAll<HTMLElement>('[style]').forEach(enlarge);
  new MutationObserver((changes) => {
    for (const { target } of changes) {
      enlarge(target as HTMLElement);
      enlargeIn(target as HTMLElement);
    }
  }).observe(document.body, { subtree: true, childList: true, attributes: true, attributeFilter: ['style'] });
  enlargeIn(document);
}
