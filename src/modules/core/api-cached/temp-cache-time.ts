/** How many milliseconds the fast-changing offer is kept for screens that ask for the same at once. */
export const TEMP_CACHE_TIME = 5000;
