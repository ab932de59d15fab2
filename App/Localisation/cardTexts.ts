export const cardTexts = {
  useCode: 'Folosește un cod de reîncărcare',
  payByCard: 'Plăteste cu cardul',
  payByOtherCard: 'Plăteste cu un alt card',
  expired: 'Card expirat',
  endingIn: 'card terminat în ',
  expires: 'expiră în ',
};
