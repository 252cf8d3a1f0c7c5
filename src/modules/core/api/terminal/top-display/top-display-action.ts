/** What the two screens of a terminal tell each other. */
export enum TopDisplayAction {
  CAROUSEL = 'carousel',
  CHANGE_SELECTION = 'changeSelection',
  ADD_TO_BETSLIP = 'addToBetslip',
  NAVIGATE_TO_MATCH = 'navigateToMatch',
  LOTTERY = 'lottery',
  MATCH = 'match',
  IFRAME_SRC = 'iframeSrc',
  TV2 = 'tv2',
  VIDEO = 'video',
  DEFAULT = 'default',
  LEAP_MESSAGE_UPPER = 'leapMessageUpper',
  LEAP_MESSAGE_LOWER = 'leapMessageLower',
  UPPER_SCREEN_READY = 'upperScreenReady',
  START_LEAP_COMMUNICATION = 'startLeapCommunication',
  UPDATE_CSS_CLASS = 'updateCssClass',
  COUPON_SUMMARY = 'couponSummary',
}

/** What the second screen shows. */
export enum TopDisplaySelectedAction {
  visualization = 1,
  carousel = 2,
  video = 3,
  iframeSrc = 4,
  lottery = 5,
  tv2 = 6,
  couponSummary = 7,
  tv1 = 8,
}
