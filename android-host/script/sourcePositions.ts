import { existsSync, readFileSync } from 'node:fs';
import { originalPositionFor, TraceMap } from '@jridgewell/trace-mapping';

/** Returns a function that replaces the exported script's positions in a stack trace with those of the source files. */
export function createStackReader(script: string): (stack: string) => string {
  let map: TraceMap | undefined;
  return (stack) =>
    stack.replace(/(android\.bundle:| )(\d+):(\d+)/g, (position, lead: string, line: string, column: string) => {
      if (!existsSync(`${script}.map`)) return position;
      map ??= new TraceMap(readFileSync(`${script}.map`, 'utf8'));
      const { source, ...origin } = originalPositionFor(map, { line: Number(line), column: Number(column) - 1 });
      const file = source?.replace(/^.*node_modules\//, '~');
      return file ? `${lead.trim() ? '' : ' '}${file}:${origin.line}:${origin.column! + 1}` : position;
    });
}
