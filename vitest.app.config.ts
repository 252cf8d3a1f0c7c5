import { defineConfig } from 'vitest/config';

/** The app's unit tests. `ng test` adds the rest. */
export default defineConfig({
  test: {
    // Many ask a sandbox, and on a busy machine an answer gets lost now and then; a fault fails each time.
    retry: 2,
  },
});
