import { click } from './dashboardEvents';

/** What the analysts follow on the way to the Flex plan. */
export const flexLandingTagging = {
  onDiscoverFlexButtonClick: () =>
    click('Button', 'Descopera Quorvel Flex', 'Flex-Login/Register:Descopera', 'Flex-Login/Register'),
};
