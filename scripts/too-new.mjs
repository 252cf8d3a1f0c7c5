/**
 * Functions of browsers that iOS 16.4 lacks, or another of the oldest for which the build is made, though the types know
 * them. The app does without them: the lint says so, and journeys have none of them.
 */
export const tooNew = {
  AbortSignal: ['any'],
  URL: ['canParse', 'parse'],
  window: ['requestIdleCallback'],
};
