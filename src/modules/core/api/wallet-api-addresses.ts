/** The paths of the wallet API below its base. The sandbox answers them, so this file imports nothing. */
export const walletApiAddresses = {
  balance: 'api/user/get-balance/',
  limits: 'api/user/set-limit/',
  playerPropsSession: 'games/dst-get-session-info/',
};
