import { Buffer } from 'node:buffer';
import Module from 'node:module';
import process from 'node:process';

/**
 * The launch takes Node's globals away, and packages that the host works with need them. Every package loaded after this
 * module gets them as variables of its own. (Node compiles a module as a function between these two texts.)
 */
const { wrapper } = Module as unknown as { wrapper: [before: string, after: string] };
Object.assign(Module, {
  nodeGlobals: { Buffer, process },
  wrapper: [`${wrapper[0]}const { Buffer, process } = require('node:module').nodeGlobals;`, wrapper[1]],
});
