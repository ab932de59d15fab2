import type { Language } from './useRegistrationTexts';

/** Each names itself. */
export const LANGUAGES: readonly { value: Language; label: string }[] = [
  { value: 'ro', label: 'Română' },
  { value: 'en', label: 'English' },
  { value: 'hu', label: 'Magyar' },
];

/** Whether the camera may read a company's code. */
export const CAMERA_QUESTION = {
  title: 'Permission to use camera',
  message: 'We need your permission to use your camera',
  accept: 'Ok',
  refuse: 'Cancel',
};
