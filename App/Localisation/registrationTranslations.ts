import { useEffect, useState } from 'react';
import type { appStrings, Translation } from './appStrings';
import { registrationTexts } from './registrationTexts';

export type RegistrationTexts = typeof registrationTexts;

const TRANSLATIONS = {
  en: (): Promise<Translation> => import('./en').then((file) => file.en),
  hu: (): Promise<Translation> => import('./hu').then((file) => file.hu),
};

export type Language = ReturnType<typeof appStrings.getLanguage> | keyof typeof TRANSLATIONS;
export const LANGUAGES: readonly { value: Language; label: string }[] = [
  { value: 'ro', label: 'Română' },
  { value: 'en', label: 'English' },
  { value: 'hu', label: 'Magyar' },
];

/** Texts without a translation stay Romanian. */
const applyTranslation = <Group extends object>(texts: Group, translation: object): Group =>
  Object.fromEntries(
    Object.entries({ ...texts, ...translation }).map(([key, text]) => {
      const original = texts[key as keyof Group];
      return [key, typeof text === 'object' ? applyTranslation(original as object, text) : text];
    }),
  ) as Group;

const loadedTexts: Partial<Record<Language, RegistrationTexts>> = { ro: registrationTexts };

/** Returns the translation if it has already loaded, otherwise the Romanian texts. */
export const getRegistrationTexts = (language: Language) => loadedTexts[language] ?? registrationTexts;

/** Error codes of the back end for an SMS code. Each has a text of the same name. */
const SMS_ERROR_CODES = ['cannot_send_sms', 'invalid_code_or_msisdn_supplied'] as const;

export const getSmsErrorText = (texts: RegistrationTexts, error: string) =>
  texts[SMS_ERROR_CODES.find((code) => code === error) ?? 'general_error'];

/** Returns the texts of the prepaid registration. They are Romanian until the translation has loaded. */
export function useTranslatedTexts(language: Language): RegistrationTexts {
  const [, rerender] = useState<Language>();
  useEffect(() => {
    if (language === 'ro' || loadedTexts[language]) return;
    let isCurrent = true;
    TRANSLATIONS[language]().then(({ PPR = {} }) => {
      loadedTexts[language] = applyTranslation(registrationTexts, PPR);
      if (isCurrent) rerender(language);
    });
    return () => {
      isCurrent = false;
    };
  }, [language]);
  return getRegistrationTexts(language);
}
