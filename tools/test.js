// Loads tsx before the TypeScript checks, then runs them all.
require('./install');
require('tsx/cjs');
require('./runChecks.ts').runChecks(require('./checks.ts').allChecks);
