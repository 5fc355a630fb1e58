import './keepNodeGlobals';
import console from 'node:console';
import { readFileSync } from 'node:fs';
import process from 'node:process';
import vm from 'node:vm';
import type { Contract } from '../contract/contract';
import { fetchStubs } from '../phone/fetch';
import { fileStubs } from '../phone/files';
import { createRequestStubs } from '../phone/network';
import { createExpoStubs, serviceStubs, systemStubs } from '../phone/phone';
import { ExpoSQLite } from '../phone/sqlite';
import { loadLayout } from '../views/layout';
import { Images } from '../views/images';
import { loadTexts } from '../views/texts';
import { createRenderer } from '../views/renderer';
import { ViewTree } from '../views/viewTree';
import { createWorklets } from '../worklets/worklets';
import { trimToEngine } from './engine';
import { engineStubs, installGlobals } from './globals';
import { createNativeModules, type ExpoStubs, type SharedObject, type TurboStubs } from './nativeModules';
import { createStackReader } from './sourcePositions';

/** Runs the exported script in this process, on a phone without files. Returns what a test needs to control it. */
export async function runScript(file: string, contract: Contract, stubs: { turbo: TurboStubs; expo: ExpoStubs }) {
  const source = readFileSync(file, 'utf8');
  const readStack = createStackReader(file);
  const problems: string[] = [];
  const reportProblem = (text: string) => void problems.push(readStack(text));
  const reportError = (error: unknown) => reportProblem(`thrown: ${(error as Error)?.stack ?? error}`);

  /** The native objects behind the script's references to views and copied values. */
  const nativeState = new WeakMap<object, unknown>();
  const texts = await loadTexts();
  const images = new Images(texts.kit);
  const views = new ViewTree(await loadLayout(texts), texts);
  const knownViews = namesOfViews(contract);
  const hasView = (name: string) => knownViews.has(name);
  const renderer = createRenderer(views, nativeState, hasView, reportProblem);

  trimToEngine(globalThis);
  const worklets = createWorklets(views, nativeState, reportProblem);
  views.onEvent = (view, type, payload) => worklets.sendEvent(type.replace(/^top/, 'on'), view.tag, payload);

  const sendEvent = (event: string, body?: unknown) => void callScript('RCTDeviceEventEmitter', 'emit', event, body);
  views.keyboard.tell = sendEvent;
  const { calls, getTurboModule, expo } = createNativeModules(contract, {
    turbo: {
      ...systemStubs,
      ...serviceStubs,
      ...engineStubs,
      NativeReactNativeFeatureFlagsCxx: asFunctions(contract.featureFlags),
      NativeDOMCxx: renderer.document,
      Networking: createRequestStubs(sendEvent),
      TrueSheetModule: views.sheets.module,
      WorkletsModule: { installTurboModule: worklets.installWorklets },
      ReanimatedModule: { installTurboModule: worklets.installReanimated },
      ExceptionsManager: { reportException: (exception) => reportProblem(describeException(exception)) },
      ...stubs.turbo,
    },
    expo: {
      ...createExpoStubs(contract),
      ExpoFetchModule: fetchStubs,
      ImageColors: { getColors: (address: string) => images.readColors(address) },
      ExpoSQLite,
      ...fileStubs,
      ...stubs.expo,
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

  new vm.Script(source, { filename: 'android.bundle' }).runInThisContext();
  const expoModules = expo.modules as unknown as Record<string, SharedObject>;
  return { problems, calls, views, worklets, sendEvent, callScript, expoModules };
}

const asFunctions = (values: Record<string, unknown>) =>
  Object.fromEntries(Object.entries(values).map(([name, value]) => [name, () => value]));

const coreViews =
  `RCTView RCTText RCTVirtualText RCTRawText RCTScrollView AndroidHorizontalScrollView RCTImageView RCTTextInlineImage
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
