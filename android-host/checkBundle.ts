import { findAndroidBundle, inMegabytes } from '../tools/androidBundle';

const LARGEST_BUNDLE = 9 * 1024 * 1024;

/** Modules that must not be in the Android script, by their path. */
const intruders: [path: RegExp, what: string][] = [
  [/^(?!node_modules\/).*\.web\.[jt]sx?$/, "a browser's version of a module"],
  [/^(?!node_modules\/).*\.test\./, 'a test'],
  [/^(service|e2e|tools|android-host|test)\//, 'a tool of development'],
  [/^src\/gallery\//, 'the gallery of components'],
  [
    /node_modules\/(react-dom|react-native-web|better-sqlite3|playwright-core|jest|jest-expo|@testing-library|yoga-layout)\//,
    'a package for browsers or development',
  ],
  [/node_modules\/expo-sqlite\/web\//, "the browser's database"],
];

const { size, modules } = findAndroidBundle();
const found = modules.flatMap((path) =>
  intruders.filter(([pattern]) => pattern.test(path)).map(([, what]) => `${path} is ${what}`),
);
if (size > LARGEST_BUNDLE) found.push(`The bundle has ${inMegabytes(size)}, more than ${inMegabytes(LARGEST_BUNDLE)}`);
console.log(`${modules.length} modules, ${inMegabytes(size)}`);
if (found.length) console.error(found.join('\n'));
process.exitCode = found.length ? 1 : 0;
