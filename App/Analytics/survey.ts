/** The web address of the survey that the operator would like answered after the next top-up; empty when there is none. */
export const survey = { address: '' };
