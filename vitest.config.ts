import { fileURLToPath } from 'node:url';
import { defineConfig } from 'vitest/config';

const folder = (path: string): string => fileURLToPath(new URL(path, import.meta.url));

export const resolve = {
  alias: [
    { find: /^@environments$/, replacement: folder('./src/environments/index.ts') },
    { find: /^@environments\//, replacement: folder('./src/environments/') },
    { find: /^@modules\//, replacement: folder('./src/modules/') },
    { find: /^@sandbox\//, replacement: folder('./sandbox/') },
    { find: /^@editions\//, replacement: folder('./editions/') },
  ],
};

/** The sandbox, the editions and the scripts run in Node.js; the app's own tests run through `ng test`. */
export default defineConfig({
  resolve,
  test: {
    globals: true,
    environment: 'node',
    // A busy machine is no reason to fail.
    testTimeout: 60_000,
    hookTimeout: 60_000,
    retry: 2,
    include: ['sandbox/**/*.spec.ts', 'editions/**/*.spec.ts', 'scripts/*.spec.mjs'],
  },
});
