/** Web address of the survey to offer after the next top-up, or empty. */
export const survey = { address: '' };
