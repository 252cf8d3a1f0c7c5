/** The kinds of responsible-gaming limit. */
export enum MyLimitType {
  WAGER = 'wager',
  DEPOSIT = 'deposit',
  LOST = 'lost',
  GAME_SESSION_TIME = 'game_session_time',
  REALITY_CHECK_INTERVAL = 'reality_check_interval',
  SINGLE_BET = 'single_bet',
}
