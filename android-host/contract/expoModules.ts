import { readFileSync } from 'node:fs';
import { join } from 'node:path';
import type { ExpoModule, ExpoView, Members } from './contract';
import { askAutolinking, findFiles } from './packages';

/** Reads the functions of each linked Expo module from its Kotlin source. */
export function readExpoModules(): Record<string, ExpoModule> {
  type Linked = { modules: { projects: { sourceDir: string; modules: { classifier: string }[] }[] }[] };
  const projects = askAutolinking<Linked>('resolve').modules.flatMap((module) => module.projects);
  return Object.fromEntries(
    projects.flatMap(({ sourceDir, modules }) => {
      const isSource = (path: string) => path.endsWith('.kt') && !/\/(test|androidTest)\//.test(path);
      const sources = findFiles(join(sourceDir, 'src'), isSource).map((file) => readFileSync(file, 'utf8'));
      return modules.map(({ classifier }) => {
        const className = classifier.split('.').at(-1)!;
        const source = sources.find((text) => new RegExp(`class ${className}\\b`).test(text)) ?? '';
        const { name, ...module } = readDefinition(source, sources.join('\n'));
        return [name ?? className.replace(/Module$/, ''), module];
      });
    }),
  );
}

const keywords =
  'Name|Function|AsyncFunction|StaticFunction|StaticAsyncFunction|Constant|Constants|Property|Class|View|Prop|Events';
/** Matches a declaration with its arguments, a brace, or the start of a text, which is skipped. */
const token = new RegExp(`(?<![.\\w])(${keywords})\\b(?:<[^>(]*>)?\\s*\\(([^)]*)\\)|[{}"]`, 'g');

type Scope = Members & Partial<ExpoView> & { name: string | null };
const emptyScope = (name: string | null = null): Scope => ({ name, functions: {}, values: [] });
const emptyView = (name: string | null = null): ExpoView => ({ ...emptyScope(name), props: [], events: [] });

/** If a definition names a constant in place of a text, the constant is looked up in `allSources`. */
function readDefinition(source: string, allSources: string): ExpoModule & { name: string | null } {
  const classes: Record<string, Members> = {};
  const views: ExpoView[] = [];
  const module = emptyScope();
  const text = withoutComments(source);
  const start = text.search(/ModuleDefinition\s*\{/);
  if (start < 0) return { ...module, classes, views };

  const open: { depth: number; scope: Scope }[] = [{ depth: 0, scope: module }];
  let depth = 0;
  /** A class or view. Its opening brace comes next. */
  let announced: Scope | null = null;

  const declare = (scope: Scope, keyword: string, args: string) => {
    const texts = [...args.matchAll(/"([^"]+)"/g)].map((match) => match[1]!);
    const className = /(\w+)::class/.exec(args)?.[1];
    const name = texts[0] ?? constantValue(args, allSources);
    if (keyword === 'Class') classes[name ?? className ?? '?'] = announced = emptyScope();
    else if (keyword === 'View') {
      const view = emptyView(className);
      views.push(view);
      announced = view;
    } else if (keyword === 'Prop') scope.props?.push(...texts);
    else if (keyword === 'Events') scope.events?.push(...texts);
    else if (keyword === 'Constants') scope.values.push(...texts);
    else if (!name) return;
    else if (keyword === 'Name') scope.name = name;
    else if (keyword === 'Constant' || keyword === 'Property') scope.values.push(name);
    else scope.functions[name] = keyword.includes('Async') ? 'async' : 'sync';
  };

  token.lastIndex = text.indexOf('{', start);
  for (let match = token.exec(text); match; match = token.exec(text)) {
    const [found, keyword, args] = match;
    if (keyword) declare(open.at(-1)!.scope, keyword, args!);
    else if (found === '"') token.lastIndex = endOfText(text, match.index);
    else if (found === '{') {
      depth++;
      if (announced) open.push({ depth, scope: announced });
      announced = null;
    } else {
      if (open.length > 1 && open.at(-1)!.depth === depth) open.pop();
      if (--depth === 0) break;
    }
  }
  return { ...module, classes, views };
}

const withoutComments = (source: string) =>
  source.replace(/"(?:\\.|[^"\\\n])*"|\/\*[\s\S]*?\*\/|\/\/.*/g, (part) => (part.startsWith('"') ? part : ' '));

function endOfText(text: string, start: number): number {
  const quote = /(?<!\\)"/g;
  quote.lastIndex = start + 1;
  return quote.exec(text) ? quote.lastIndex : text.length;
}

function constantValue(args: string, sources: string): string | undefined {
  const name = /^\s*(?:\w+\.)*(\w+)\s*$/.exec(args)?.[1];
  return name && new RegExp(`val ${name}(?:\\s*:\\s*String)?\\s*=\\s*"([^"]+)"`).exec(sources)?.[1];
}
