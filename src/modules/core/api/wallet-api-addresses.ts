/** The paths of the wallet API below its base. The sandbox answers them, so this file imports nothing. */
export const walletApiAddresses = {
  balance: 'api/user/get-balance/',
  limits: 'api/user/set-limit/',
  confirmLimit: 'api/user/confirm-limit/',
  gameUrl: 'games/start/',
  dstGetSessionInfoUrl: 'games/dst-get-session-info/',
  krSpinsQueue: 'freespins/user-list/',
  bonusQueue: 'api/user/get-user-bonus-queue/',
  reorderBonusQueueItem: 'api/user/reorder-user-bonus-queue-item/',
  cancelBonusQueue: 'api/user/cancel-user-bonus-queue-item/',
  cancelBonus: 'api/user/cancel-bonus/',
  listBonuses: 'api/user/list_bonuses/',
};
