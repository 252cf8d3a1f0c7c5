/** In milliseconds. A server that stays silent for so long has failed. */
export const ANSWER_LIMIT = 30_000;

/** In milliseconds. The app's start waits no longer for anything that it can do without. */
export const START_LIMIT = 5000;
