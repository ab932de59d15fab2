/** Web address of the survey to offer after the next top-up or activated option, or empty. */
export const survey = { address: '' };
