require('./install');
require('tsx/cjs');
require('./startDevelopment.ts').startDevelopment();
