import type { Page } from '@playwright/test';

/** Adds Android's navigation bar and keyboard, from the next page load on. */
export const emulateAndroidPhone = (page: Page) => page.addInitScript(() => sessionStorage.setItem('phone', 'android'));

const PRESSABLE = 'a[href], button, input, textarea, [role="button"], [role="link"], [role="radio"], [role="tab"]';

/** Scrolls all lists to the end, and returns the buttons that are at least partly behind the navigation bar. */
export const findButtonsUnderSystemBar = (page: Page) =>
  page.evaluate(async (pressable) => {
    const isVisible = (element: Element) =>
      element.checkVisibility({ visibilityProperty: true, opacityProperty: true });
    // Only elements of the topmost dialog can be tapped.
    const top = [...document.querySelectorAll('[aria-modal="true"]')].filter(isVisible).at(-1) ?? document;
    const areas = [...top.querySelectorAll('*')].filter(
      (area) => /auto|scroll/.test(getComputedStyle(area).overflowY) && isVisible(area),
    );
    let heights: number[];
    // Repeated while a list grows, because some show more as soon as they are scrolled.
    do {
      heights = areas.map(({ scrollHeight }) => scrollHeight);
      for (const area of areas) area.scrollTop = area.scrollHeight;
      await new Promise((resolve) => setTimeout(resolve, 20));
    } while (areas.some(({ scrollHeight }, index) => scrollHeight !== heights[index]));
    const bar = document.getElementById('system-bar')?.getBoundingClientRect().top ?? 0;
    return [...top.querySelectorAll(pressable)].filter(isVisible).flatMap((element) => {
      const scrollParents = areas.filter((area) => area !== element && area.contains(element));
      const visibleBottom = Math.min(innerHeight, ...scrollParents.map((area) => area.getBoundingClientRect().bottom));
      const { top, bottom } = element.getBoundingClientRect();
      const isCovered = top < visibleBottom && Math.min(bottom, visibleBottom) > bar + 1;
      return isCovered ? `button "${element.getAttribute('aria-label') ?? element.textContent}"` : [];
    });
  }, PRESSABLE);
