import assert from 'node:assert/strict';
import { execFile } from 'node:child_process';
import { cpSync, mkdtempSync, readdirSync, readFileSync, rmSync, symlinkSync } from 'node:fs';
import { tmpdir } from 'node:os';
import { join, relative } from 'node:path';
import test from 'node:test';
import { promisify } from 'node:util';
import { getNativeAppScheme } from '../src/core/links/appLinks';
import { projectFolder } from '../tools/projectFolder';
import { askAutolinking, resolvePackage } from './contract/packages';

const inputs = [
  'app.config.ts',
  'assets',
  'firebase.json',
  'google-services.json',
  'package.json',
  'plugins',
  'tsconfig.json',
];

/** Generates the native Android project of a variant in a temporary folder. */
async function generateProject(variant: string) {
  const folder = mkdtempSync(join(tmpdir(), `sonivex-${variant}-`));
  for (const input of inputs) cpSync(join(projectFolder, input), join(folder, input), { recursive: true });
  symlinkSync(join(projectFolder, 'node_modules'), join(folder, 'node_modules'), 'junction');
  await promisify(execFile)(
    process.execPath,
    [resolvePackage('expo/bin/cli'), 'prebuild', '--platform', 'android', '--no-install'],
    { cwd: folder, env: { ...process.env, APP_VARIANT: variant, CI: '1', EXPO_OFFLINE: '1', EXPO_NO_TELEMETRY: '1' } },
  );
  const read = (file: string) => readFileSync(join(folder, 'android/app', file), 'utf8');
  const code = 'src/main/java/ai/sonivex';
  const ownCode = `${code}${variant === 'beta' ? '/beta' : ''}`;
  const project = {
    gradle: read('build.gradle'),
    manifest: read('src/main/AndroidManifest.xml'),
    activity: read(`${ownCode}/MainActivity.kt`),
    application: read(`${ownCode}/MainApplication.kt`),
    systemFiles: readdirSync(join(folder, 'android/app', code, 'system')),
  };
  rmSync(folder, { recursive: true });
  return project;
}

type GoogleClient = { client_info: { android_client_info: { package_name: string } } };

for (const variant of ['production', 'beta'] as const)
  test(`the ${variant} project has its package, links, permissions and own code`, async () => {
    const id = getNativeAppScheme(variant);
    const { gradle, manifest, activity, application, systemFiles } = await generateProject(variant);
    assert.match(gradle, new RegExp(`applicationId '${id}'`));
    assert.match(manifest, new RegExp(`<data android:scheme="${id}"/>`));
    assert.match(manifest, /android:autoVerify="true"[\s\S]*android:path="\/app\/reset-password"/);
    // Backups would hold the account's tokens.
    assert.match(manifest, /android:allowBackup="false"/);
    assert.match(manifest, /android:usesCleartextTraffic="false"/);
    assert.match(manifest, /FOREGROUND_SERVICE_MEDIA_PLAYBACK/);
    for (const unwanted of ['RECORD_AUDIO', 'SYSTEM_ALERT_WINDOW', 'WRITE_EXTERNAL_STORAGE'])
      assert.match(manifest, new RegExp(`permission\\.${unwanted}" tools:node="remove"`));

    assert.match(manifest, /permission\.WAKE_LOCK"\/>/);
    // The app has no language that runs from right to left.
    assert.match(manifest, /android:supportsRtl="false"/);
    // Otherwise a library with other values stops the build.
    assert.match(manifest, /<application [^>]*tools:replace="android:allowBackup,android:supportsRtl"/);
    // Otherwise a change of the font or display size restarts the screens.
    assert.match(manifest, /android:name="\.MainActivity" android:configChanges="[^"]*fontScale\|density/);

    assert.deepEqual(systemFiles.sort(), ['AppActivity.kt', 'HttpClientFactory.kt']);
    assert.match(activity, /import ai\.sonivex\.system\.AppActivity\n[\s\S]*class MainActivity : AppActivity\(\)/);
    // Libraries read the intent in `super.onCreate`.
    assert.match(activity, /forgetOpenedIntent\(savedInstanceState\)[\s\S]*super\.onCreate\(null\)/);
    // The client is created once, with the script.
    assert.match(application, /setOkHttpClientFactory\(.*HttpClientFactory\(this\)\)\s+loadReactNative\(this\)/);

    const services = JSON.parse(readFileSync(join(projectFolder, 'google-services.json'), 'utf8'));
    const packages = services.client.map((client: GoogleClient) => client.client_info.android_client_info.package_name);
    assert.ok(packages.includes(id), `google-services.json does not know ${id}, so its build would stop`);
  });

type LinkedProjects = {
  configuration: { buildFromSource: string[] };
  modules: { projects: { name: string; sourceDir: string; publication?: object }[] }[];
};

// Expo's packages also bring compiled code. The build takes that, without a word, unless the project names the package.
test('the build compiles the Android code that patches change', () => {
  const { configuration, modules } = askAutolinking<LinkedProjects>('resolve');
  const isCompiled = (name: string) => configuration.buildFromSource.some((text) => RegExp(`^(${text})$`).test(name));
  const compiledBefore = modules
    .flatMap(({ projects }) => projects)
    .filter(({ name, publication }) => publication && !isCompiled(name))
    .map(({ sourceDir }) => relative(projectFolder, sourceDir));
  const patches = readdirSync(join(projectFolder, 'patches')).filter((file) => file.endsWith('.patch'));
  const patched = patches.flatMap((file) => {
    const text = readFileSync(join(projectFolder, 'patches', file), 'utf8');
    return [...text.matchAll(/^\+\+\+ b\/(.*?\/android)\//gm)].map(([, folder]) => folder);
  });
  assert.ok(patched.includes('node_modules/expo-audio/android'));
  for (const folder of patched) assert.ok(!compiledBefore.includes(folder!), `buildFromSource lacks ${folder}`);
});
