const { defineConfig, globalIgnores } = require('eslint/config');
const expo = require('eslint-config-expo/flat');
const globals = require('globals');

// The folders of `src` from top to bottom. A folder may import only from those below it.
const floors = [
  'routes',
  'gallery',
  'shell',
  'features',
  'navigation',
  'runtime',
  'media-services',
  'ui',
  'playback',
  'core',
  'locales',
  'platform',
];
// The features from top to bottom. Those in one line may import each other.
const featureFloors = [
  ['library', 'discovery', 'ask', 'clips', 'import', 'account'],
  ['player'],
  ['episode'],
  ['transcript'],
  ['actions'],
  ['export'],
  ['lists', 'processing', 'push', 'feedback', 'translation'],
  ['cards'],
];
// `runtime` mounts the services. Only the shell and index.ts may use it.
const mayUseRuntime = ['shell'];
const zones = floors.flatMap((target, floor) => [
  ...floors.slice(0, floor).map((from) => ({ target: `./src/${target}`, from: `./src/${from}` })),
  ...(floor < floors.indexOf('runtime') && !mayUseRuntime.includes(target)
    ? [{ target: `./src/${target}`, from: './src/runtime' }]
    : []),
]);
const featureZones = featureFloors.flatMap((targets, floor) =>
  targets.flatMap((target) =>
    featureFloors
      .slice(0, floor)
      .flat()
      .map((from) => ({ target: `./src/features/${target}`, from: `./src/features/${from}` })),
  ),
);

module.exports = defineConfig([
  globalIgnores(['dist-*', '.expo', 'android', 'test-results', 'node_modules']),
  expo,
  {
    files: ['*.{js,mjs,cjs,mts}', '{test,tools,android-host,service,e2e}/**/*.{js,mjs,ts,mts}'],
    languageOptions: { globals: { ...globals.node, jest: true } },
  },
  {
    files: ['{src,service,e2e,tools,android-host}/**/*.{js,ts,tsx}'],
    // Packages never import our files, so there is no need to look for cycles in them.
    settings: { 'import/ignore': ['/node_modules/'] },
    rules: { 'import/no-cycle': 'error' },
  },
  {
    files: ['src/**/*.{ts,tsx}'],
    languageOptions: { parserOptions: { projectService: true, tsconfigRootDir: __dirname } },
    rules: {
      'import/no-restricted-paths': ['error', { zones: [...zones, ...featureZones] }],
      'no-restricted-syntax': [
        'error',
        {
          selector: 'MemberExpression[object.name="z"]:not(:function *)',
          message: 'The start would wait for zod: onFirstUse(() => z.object(…)), from @/core/onFirstUse',
        },
        {
          selector: 'JSXAttribute[name.name="keyboardDismissMode"][value.value="interactive"]',
          message: 'Android ignores "interactive". With "on-drag", scrolling closes the keyboard.',
        },
        {
          selector: 'Property[key.name="zIndex"][value.value>9], Property[key.name="elevation"][value.value>0]',
          message: "Give the layer a name in '@/ui/layers', so that the others are in view.",
        },
      ],
      'no-restricted-imports': [
        'error',
        {
          paths: [
            {
              name: 'react-native',
              importNames: ['Pressable'],
              message: "AppPressable, from '@/ui/AppPressable': on Android, Pressable stays dead once it was disabled.",
            },
            { name: 'react-i18next', message: "useTranslation stands in '@/locales/useTranslation'." },
            { name: 'lucide-react-native', message: 'Import one icon: lucide-react-native/icons/heart' },
            {
              name: 'expo-sqlite',
              importNames: ['useSQLiteContext'],
              message: "useDatabase, from '@/core/database/AppDatabaseProvider', gives the app's database.",
            },
            {
              name: 'expo-router',
              importNames: ['useLocalSearchParams'],
              message: 'usePageParams gives the values as they stand in the address; this decodes them twice.',
            },
          ],
        },
      ],
      '@typescript-eslint/no-floating-promises': 'error',
      '@typescript-eslint/no-misused-promises': ['error', { checksVoidReturn: { attributes: false } }],
    },
  },
  // The only import upwards. It opens the gallery in browser builds. The Android bundle doesn't contain it.
  { files: ['src/shell/gallery.web.ts'], rules: { 'import/no-restricted-paths': 'off' } },
]);
