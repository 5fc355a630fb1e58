// Loads tsx first, so that Node can require the TypeScript file.
require('./install');
require('tsx/cjs');
require('./startApp.ts').startApp();
