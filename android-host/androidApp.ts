import console from 'node:console';
import { mkdtempSync, readdirSync, readFileSync } from 'node:fs';
import { tmpdir } from 'node:os';
import { join } from 'node:path';
import process from 'node:process';
import { setTimeout } from 'node:timers';
import vm from 'node:vm';
import { ExpoSQLite } from '../test/expoSqliteNative';
import { readContract, type Contract } from './contract/contract';
import { createFiles } from './phone/files';
import { createRequestStubs, fetchStubs } from './phone/network';
import { createExpoStubs, serviceStubs, systemStubs } from './phone/phone';
import { createStorage } from './phone/storage';
import { trimToEngine } from './script/engine';
import { engineStubs, installGlobals } from './script/globals';
import { createNativeModules, type ExpoStubs, type TurboStubs } from './script/nativeModules';
import { createStackReader } from './script/sourcePositions';
import { loadLayout } from './views/layout';
import { createRenderer } from './views/renderer';
import { describe, ViewTree, type ViewNode } from './views/viewTree';
import { createWorklets } from './worklets/worklets';

const scriptFolder = join(import.meta.dirname, '../dist-android-script/_expo/static/js/android');
const mainSurface = 1;

type LaunchOptions = {
  /** The page that a link opens the app with. */
  path?: string;
  /** Build settings in place of those of `app.config.ts`. */
  settings?: Record<string, unknown>;
  /** What an earlier run left in the phone's key-value stores. */
  values?: Record<string, string>;
  secrets?: Record<string, string>;
  /** Answers of native modules that differ from an ordinary phone's. */
  turbo?: TurboStubs;
  expo?: ExpoStubs;
};

export type AndroidApp = Awaited<ReturnType<typeof launchAndroidApp>>;

/**
 * Starts the exported Android script in this process, with empty storage unless told otherwise. Its globals become
 * those of Android's engine for good, so a test file launches one app.
 */
export async function launchAndroidApp(options: LaunchOptions = {}) {
  const contract = withSettings(readContract(), options.settings);
  const { scheme } = contract.appConfig;
  const linkTo = (path: string) => `${scheme}://${path.replace(/^\//, '')}`;
  const script = join(
    scriptFolder,
    readdirSync(scriptFolder).find((name) => name.endsWith('.js'))!,
  );
  const source = readFileSync(script, 'utf8');
  const readStack = createStackReader(script);

  /** Everything that would have gone wrong on the phone. A test expects none. */
  const problems: string[] = [];
  const reportProblem = (text: string) => void problems.push(readStack(text));
  const reportError = (error: unknown) => reportProblem(`thrown: ${(error as Error)?.stack ?? error}`);

  const views = new ViewTree(await loadLayout());
  const nativeState = new WeakMap<object, unknown>();
  const knownViews = namesOfViews(contract);
  const hasView = (name: string) => knownViews.has(name);
  const renderer = createRenderer(views, nativeState, hasView, reportProblem);

  trimToEngine(globalThis);
  const worklets = createWorklets(nativeState, reportProblem);
  views.onEvent = (view, type, payload) => worklets.sendEvent(type.replace(/^top/, 'on'), view.tag, payload);

  const storage = createStorage(options.values ?? {}, options.secrets ?? {});
  const emit = (event: string, body: unknown) => void callScript('RCTDeviceEventEmitter', 'emit', event, body);
  const { calls, getTurboModule, expo } = createNativeModules(contract, {
    turbo: {
      ...systemStubs,
      ...serviceStubs,
      ...engineStubs,
      ...storage.turbo,
      NativeReactNativeFeatureFlagsCxx: asFunctions(contract.featureFlags),
      NativeDOMCxx: renderer.document,
      Networking: createRequestStubs(emit),
      WorkletsModule: { installTurboModule: worklets.installWorklets },
      ReanimatedModule: { installTurboModule: worklets.installReanimated },
      ExceptionsManager: { reportException: (exception) => reportProblem(describeException(exception)) },
      IntentAndroid: { getInitialURL: async () => (options.path === undefined ? null : linkTo(options.path)) },
      ...options.turbo,
    },
    expo: {
      ...createExpoStubs(contract),
      ...storage.expo,
      ExpoFetchModule: fetchStubs,
      ExpoSQLite,
      FileSystem: createFiles(mkdtempSync(join(tmpdir(), 'sonivex-phone-'))),
      ...options.expo,
    },
  });

  const { callScript } = installGlobals({
    getTurboModule,
    expo,
    hasView,
    reportError,
    rendererBinding: renderer.manager,
    log: (text, level) => {
      if (process.env.SHOW_LOGS) console.log(['debug', 'log', 'warn', 'error'][level], text);
    },
  });
  process.on('uncaughtException', reportError);
  process.on('unhandledRejection', reportError);

  const waitFor = async <Found>(find: () => Found, what: string): Promise<NonNullable<Found>> => {
    for (let waited = 0; waited < 20_000; waited += 10) {
      const found = find();
      if (found) return found;
      await pause(10);
    }
    throw new Error(
      `Not on the screen: ${what}\n${problems.join('\n')}\n${describe(views.all(mainSurface).slice(0, 1))}`,
    );
  };
  const find = (target: string) => views.find(target) ?? views.findText(target);
  const openScreens = (surface: number) =>
    callScript('AppRegistry', 'runApplication', 'main', { rootTag: surface, initialProps: {}, fabric: true }, 0);

  const app = {
    problems,
    /** Calls of native modules so far. */
    calls,
    views,
    animatedProps: worklets.animatedProps,
    sendWorkletEvent: worklets.sendEvent,
    waitFor,
    /** Waits for the view with this test id or text. */
    see: (target: string): Promise<ViewNode> => waitFor(() => find(target), target),
    seeNo: (target: string) => waitFor(() => !find(target), `a screen without ${target}`),
    tap: async (target: string) => views.tap(await app.see(target)),
    /** A link that reaches the running app. */
    open: (path: string) => emit('url', { url: linkTo(path) }),
    /** Resolves once the script has asked nothing of the phone for a while. */
    async settle() {
      for (let before = -1; before !== calls.length; await pause(60)) before = calls.length;
    },
    /** The system takes the screens away, as it does when memory is short; the script lives on. */
    closeScreens: () =>
      (globalThis as unknown as { RN$stopSurface: (tag: number) => void }).RN$stopSurface(mainSurface),
    openScreens: () => openScreens(mainSurface + 10),
  };

  new vm.Script(source, { filename: 'android.bundle' }).runInThisContext();
  openScreens(mainSurface);
  return app;
}

const pause = (ms: number) => new Promise<void>((resolve) => void setTimeout(resolve, ms));

const asFunctions = (values: Record<string, unknown>) =>
  Object.fromEntries(Object.entries(values).map(([name, value]) => [name, () => value]));

const withSettings = (contract: Contract, settings = {}): Contract => ({
  ...contract,
  appConfig: { ...contract.appConfig, extra: { ...(contract.appConfig.extra as object), ...settings } },
});

const coreViews = `RCTView RCTText RCTVirtualText RCTRawText RCTScrollView RCTImageView RCTTextInlineImage
  AndroidTextInput RCTModalHostView RCTSafeAreaView`.split(/\s+/);

const namesOfViews = ({ views, expoModules }: Contract) =>
  new Set([
    ...coreViews,
    ...views.flatMap((name) => [name, `RCT${name}`]),
    ...Object.entries(expoModules).flatMap(([module, description]) =>
      description.views.flatMap(({ name }) => [`ViewManagerAdapter_${module}`, `ViewManagerAdapter_${module}_${name}`]),
    ),
  ]);

type Exception = {
  isFatal: boolean;
  message: string;
  originalMessage?: string;
  stack?: { methodName: string; lineNumber: number; column: number }[];
};
function describeException({ isFatal, message, originalMessage, stack = [] }: Exception): string {
  const frames = stack.slice(0, 12).map((frame) => `    ${frame.methodName} ${frame.lineNumber}:${frame.column}`);
  return [`${isFatal ? 'fatal exception' : 'exception'}: ${originalMessage ?? message}`, ...frames].join('\n');
}
