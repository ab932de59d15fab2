/** The drawings of the Flex plan. They come along with its screens, not with every start. */
export const flexImages = {
  fiveG: require('../../Images/QuoFlex/fiveG.svg'),
  gift: require('../../Images/QuoFlex/gift.svg'),
  international: require('../../Images/QuoFlex/international.svg'),
  internet: require('../../Images/QuoFlex/internet.svg'),
  minutes: require('../../Images/QuoFlex/minutes.svg'),
  newNumber: require('../../Images/QuoFlex/newNumber.svg'),
  plan: require('../../Images/QuoFlex/plan.svg'),
  priority: require('../../Images/QuoFlex/priority.svg'),
  roaming: require('../../Images/QuoFlex/roaming.svg'),
  television: require('../../Images/QuoFlex/television.svg'),
  voucher: require('../../Images/QuoFlex/voucher.svg'),
};
