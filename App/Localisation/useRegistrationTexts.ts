import { useEffect, useState } from 'react';
import { appStrings, type Translation } from './appStrings';

export type RegistrationTexts = typeof appStrings.PPR;

const TRANSLATIONS = {
  en: (): Promise<Translation> => import('./en').then((file) => file.en),
  hu: (): Promise<Translation> => import('./hu').then((file) => file.hu),
};

export type Language = ReturnType<typeof appStrings.getLanguage> | keyof typeof TRANSLATIONS;

/** A text that the translation lacks stays Romanian. */
const translated = <Group extends object>(texts: Group, translation: object): Group =>
  Object.fromEntries(
    Object.entries({ ...texts, ...translation }).map(([key, text]) => {
      const original = texts[key as keyof Group];
      return [key, typeof text === 'object' ? translated(original as object, text) : text];
    }),
  ) as Group;

const known: Partial<Record<Language, RegistrationTexts>> = { ro: appStrings.PPR };

/** As far as it has loaded; Romanian until then. */
export const registrationTexts = (language: Language) => known[language] ?? appStrings.PPR;

/** The texts of the registration in the language chosen there; Romanian until that one has loaded. */
export function useRegistrationTexts(language: Language): RegistrationTexts {
  const [, redraw] = useState<Language>();
  useEffect(() => {
    if (language === 'ro' || known[language]) return;
    let isCurrent = true;
    TRANSLATIONS[language]().then(({ PPR = {} }) => {
      known[language] = translated(appStrings.PPR, PPR);
      if (isCurrent) redraw(language);
    });
    return () => {
      isCurrent = false;
    };
  }, [language]);
  return registrationTexts(language);
}
