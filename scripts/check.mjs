// Format, lint, import circles, icons, names and types: what can be said without running anything.
import { runChecks } from './checks.mjs';

const results = await runChecks();
process.exitCode = results.every(Boolean) ? 0 : 1;
