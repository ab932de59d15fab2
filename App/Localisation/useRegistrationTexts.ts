import { useEffect, useState } from 'react';
import { appStrings, type Translation } from './appStrings';

export type RegistrationTexts = typeof appStrings.PPR;

const TRANSLATIONS = {
  en: (): Promise<Translation> => import('./en').then((file) => file.en),
  hu: (): Promise<Translation> => import('./hu').then((file) => file.hu),
};

export type Language = ReturnType<typeof appStrings.getLanguage> | keyof typeof TRANSLATIONS;

/** Texts without a translation stay Romanian. */
const applyTranslation = <Group extends object>(texts: Group, translation: object): Group =>
  Object.fromEntries(
    Object.entries({ ...texts, ...translation }).map(([key, text]) => {
      const original = texts[key as keyof Group];
      return [key, typeof text === 'object' ? applyTranslation(original as object, text) : text];
    }),
  ) as Group;

const loadedTexts: Partial<Record<Language, RegistrationTexts>> = { ro: appStrings.PPR };

/** Returns the translation if it has already loaded, otherwise the Romanian texts. */
export const getRegistrationTexts = (language: Language) => loadedTexts[language] ?? appStrings.PPR;

/** Returns the texts of the prepaid registration. They are Romanian until the translation has loaded. */
export function useRegistrationTexts(language: Language): RegistrationTexts {
  const [, rerender] = useState<Language>();
  useEffect(() => {
    if (language === 'ro' || loadedTexts[language]) return;
    let isCurrent = true;
    TRANSLATIONS[language]().then(({ PPR = {} }) => {
      loadedTexts[language] = applyTranslation(appStrings.PPR, PPR);
      if (isCurrent) rerender(language);
    });
    return () => {
      isCurrent = false;
    };
  }, [language]);
  return getRegistrationTexts(language);
}
