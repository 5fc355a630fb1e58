import { cpSync } from 'node:fs';
import { join } from 'node:path';
import {
  AndroidConfig,
  withAndroidManifest,
  withDangerousMod,
  withMainActivity,
  withMainApplication,
  type ConfigPlugin,
} from 'expo/config-plugins';

/** Font size and display size. Their change would otherwise build the screens anew, without what was typed. */
const KEPT_CHANGES = ['fontScale', 'density'];

/** What the generated Android project lacks. The Kotlin files in `android/` say why. */
const withAndroidProject: ConfigPlugin = (config) =>
  [withKotlinFiles, withAppActivity, withHttpClient, withManifest].reduce((result, plugin) => plugin(result), config);

const withKotlinFiles: ConfigPlugin = (config) =>
  withDangerousMod(config, [
    'android',
    (project) => {
      const { platformProjectRoot, projectRoot } = project.modRequest;
      const target = join(platformProjectRoot, 'app/src/main/java/ai/sonivex/system');
      cpSync(join(projectRoot, 'plugins/android'), target, { recursive: true });
      return project;
    },
  ]);

const withAppActivity: ConfigPlugin = (config) =>
  withMainActivity(config, ({ modResults, ...project }) => {
    let { contents } = modResults;
    contents = replace(contents, 'class MainActivity : ReactActivity()', 'class MainActivity : AppActivity()');
    contents = replace(contents, 'import com.facebook.react.ReactActivity\n', 'import ai.sonivex.system.AppActivity\n');
    contents = replace(
      contents,
      'super.onCreate(null)',
      'forgetOpenedIntent(savedInstanceState)\n    super.onCreate(null)',
    );
    return { ...project, modResults: { ...modResults, contents } };
  });

const withHttpClient: ConfigPlugin = (config) =>
  withMainApplication(config, ({ modResults, ...project }) => {
    const factory = 'ai.sonivex.system.HttpClientFactory(this)';
    const provider = 'com.facebook.react.modules.network.OkHttpClientProvider';
    const contents = replace(
      modResults.contents,
      'loadReactNative(this)\n',
      `${provider}.setOkHttpClientFactory(${factory})\n    loadReactNative(this)\n`,
    );
    return { ...project, modResults: { ...modResults, contents } };
  });

const withManifest: ConfigPlugin = (config) =>
  withAndroidManifest(config, (project) => {
    const application = AndroidConfig.Manifest.getMainApplicationOrThrow(project.modResults);
    // None of the app's languages runs from right to left. A mirrored page would seek to the opposite place.
    application.$['android:supportsRtl'] = 'false';
    // If a library names other values, the build would stop.
    AndroidConfig.Manifest.ensureToolsAvailable(project.modResults);
    application.$['tools:replace'] = 'android:allowBackup,android:supportsRtl';
    const activity = AndroidConfig.Manifest.getMainActivityOrThrow(project.modResults);
    const kept = new Set([...(activity.$['android:configChanges'] ?? '').split('|'), ...KEPT_CHANGES]);
    activity.$['android:configChanges'] = [...kept].filter(Boolean).join('|');
    return project;
  });

/** Fails if a new version of Expo's template no longer has the text. */
function replace(contents: string, text: string, replacement: string): string {
  if (contents.includes(replacement)) return contents;
  if (!contents.includes(text)) throw new Error(`The generated Android project has no "${text.trim()}"`);
  return contents.replace(text, replacement);
}

export default withAndroidProject;
