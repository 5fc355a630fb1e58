import { Buffer } from 'node:buffer';
import Module from 'node:module';
import process from 'node:process';

/**
 * The launch removes Node's globals, but the host's own packages need them. Every package that is loaded after this
 * module gets them as local variables: Node wraps each module's source in these two texts.
 */
const { wrapper } = Module as unknown as { wrapper: [before: string, after: string] };
Object.assign(Module, {
  nodeGlobals: { Buffer, process },
  wrapper: [`${wrapper[0]}const { Buffer, process } = require('node:module').nodeGlobals;`, wrapper[1]],
});
