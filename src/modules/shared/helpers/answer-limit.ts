/** In milliseconds. A server that stays silent for so long has failed. */
export const ANSWER_LIMIT = 30_000;
