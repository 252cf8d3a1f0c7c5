import { availableParallelism } from 'node:os';
import { fileURLToPath } from 'node:url';
import { defineConfig } from 'vitest/config';
import { resolve } from '../vitest.config';

/** The waits are generous: a busy machine is no reason to fail. */
export default defineConfig({
  root: fileURLToPath(new URL('.', import.meta.url)),
  resolve,
  test: {
    globals: true,
    environment: 'node',
    include: ['*.journey.ts'],
    globalSetup: './browser.ts',
    isolate: false,
    // Journeys wait now and then: so many keep all cores busy.
    maxWorkers: Math.ceil(availableParallelism() * 1.25),
    testTimeout: 90_000,
    // A browser that starves misses a step now and then; a fault fails each time.
    retry: 2,
    hookTimeout: 30_000,
    teardownTimeout: 10_000,
    expect: { poll: { interval: 50, timeout: 20_000 } },
  },
});
