import { existsSync, readdirSync } from 'node:fs';
import { join } from 'node:path';
import { setTimeout } from 'node:timers';
import { readContract, type Contract } from './contract/contract';
import { projectFolder } from '../tools/projectFolder';
import { Activity } from './phone/activity';
import { filePicker, type OfferedDocument } from './phone/files';
import { network } from './phone/network';
import { createStorage } from './phone/storage';
import type { ExpoStubs, TurboStubs } from './script/nativeModules';
import { runScript } from './script/runScript';
import { describe, type ViewNode } from './views/viewTree';

const scriptFolder = join(projectFolder, 'dist-android-script/_expo/static/js/android');
const LONGEST_WAIT = 20_000;
/** The tags of the two root views. */
const surfaces = { screens: 1, mediaRoot: 2, secondMediaRoot: 3 };

type LaunchOptions = {
  /** The app is started by a link to this page. */
  path?: string;
  /** False: a car has started the app, and no screen is open. */
  hasScreens?: boolean;
  /** Build settings in place of those of `app.config.ts`. */
  settings?: Record<string, unknown>;
  /** Stored values from an earlier run of the app. */
  values?: Record<string, string>;
  secrets?: Record<string, string>;
  /** Functions of native modules that replace those of an ordinary phone. */
  turbo?: TurboStubs;
  expo?: ExpoStubs;
};

/**
 * Starts the exported Android script in this process. It replaces the process's globals with those of Android's engine,
 * permanently: one launch for each test file.
 */
export async function launchAndroidApp(options: LaunchOptions = {}): Promise<AndroidApp> {
  const contract = withSettings(readContract(), options.settings);
  const linkTo = (path: string) => `${contract.appConfig.scheme}://${path.replace(/^\//, '')}`;
  const storage = createStorage(options.values ?? {}, options.secrets ?? {});
  const activity = new Activity();
  if (options.path !== undefined) activity.receive(linkTo(options.path));
  const script = readdirSync(scriptFolder).find((name) => name.endsWith('.js'))!;
  const runtime = await runScript(join(scriptFolder, script), contract, {
    turbo: { ...storage.turbo, ...activity.turbo, ...options.turbo },
    expo: { ...storage.expo, ...activity.expo, ...options.expo },
  });
  const app = new AndroidApp(runtime, activity, linkTo);
  if (options.hasScreens ?? true) app.openScreens();
  return app;
}

/** The running app, with the functions that tests need. */
export class AndroidApp {
  constructor(
    private runtime: Awaited<ReturnType<typeof runScript>>,
    private activity: Activity,
    private linkTo: (path: string) => string,
  ) {}

  /** Errors and warnings that the phone would have shown. Tests expect an empty list. */
  get problems() {
    return this.runtime.problems;
  }
  /** All calls of native modules so far. */
  get calls() {
    return this.runtime.calls;
  }
  get views() {
    return this.runtime.views;
  }
  /** The second script runtime, for gestures and animations. */
  get worklets() {
    return this.runtime.worklets;
  }

  /** The phone's network, for tests to change. */
  readonly network = network;

  /** Opens a link while the app is running. */
  open(path: string): void {
    const url = this.linkTo(path);
    this.activity.receive(url);
    this.runtime.sendEvent('url', { url });
  }
  /** What the listener will pick in the phone's file picker. */
  offerDocument(document: OfferedDocument): void {
    filePicker.choice = document;
  }
  /** Whether the other app still has that document. The app may delete only its own copy. */
  hasOfferedDocument(): boolean {
    return existsSync(filePicker.path);
  }
  back(): void {
    this.runtime.sendEvent('hardwareBackPress');
  }
  /** Sends an event of the push service. */
  receive(event: 'messaging_message_received' | 'messaging_notification_opened', message: object): void {
    this.runtime.sendEvent(`rnfb_${event}`, message);
  }
  /** The listener comes back from another app, such as the browser. */
  comeBack(): void {
    for (const app_state of ['background', 'active']) this.runtime.sendEvent('appStateDidChange', { app_state });
  }
  async tap(target: string): Promise<void> {
    this.views.tap(await this.see(target));
  }
  /** Waits for the view with this test id or text. */
  see(target: string): Promise<ViewNode> {
    return this.waitFor(() => this.find(target), target);
  }
  async seeNo(target: string): Promise<void> {
    await this.waitFor(() => !this.find(target), `a screen without ${target}`);
  }
  find(target: string): ViewNode | undefined {
    return this.views.find(target) ?? this.views.findText(target);
  }

  async waitFor<Found>(find: () => Found, what: string): Promise<NonNullable<Found>> {
    const end = Date.now() + LONGEST_WAIT;
    for (let found = find(); ; found = find()) {
      if (found) return found;
      if (Date.now() > end)
        throw new Error([`Not on the screen: ${what}`, ...this.problems, this.#screen()].join('\n'));
      await pause(10);
    }
  }
  /** Resolves when the script has called no native module for 60 ms. */
  async settle(): Promise<void> {
    for (let before = -1; before !== this.calls.length; await pause(60)) before = this.calls.length;
  }

  /** When memory is short, the system closes the screens and opens them later again. The script continues to run. */
  openScreens(): void {
    this.#openRoot('main', surfaces.screens);
  }
  /** Opens closed screens again: from the recent apps, or by a tapped link to `path`. */
  reopenScreens(path?: string): void {
    this.activity.restore(path && this.linkTo(path));
    this.openScreens();
  }
  closeScreens(): void {
    this.#closeRoot(surfaces.screens);
  }
  /** In builds with the native audio module, the module does this. */
  openMediaRoot(surface: 'mediaRoot' | 'secondMediaRoot' = 'mediaRoot'): void {
    this.#openRoot('SonivexMedia', surfaces[surface]);
  }
  closeMediaRoot(): void {
    this.#closeRoot(surfaces.mediaRoot);
  }

  #openRoot(name: string, rootTag: number): void {
    const parameters = { rootTag, initialProps: {}, fabric: true };
    this.runtime.callScript('AppRegistry', 'runApplication', name, parameters, 0);
  }
  #closeRoot(rootTag: number): void {
    (globalThis as unknown as { RN$stopSurface: (tag: number) => void }).RN$stopSurface(rootTag);
  }
  #screen(): string {
    return describe(this.views.surfaces.get(surfaces.screens) ?? []);
  }
}

const pause = (ms: number) => new Promise<void>((resolve) => void setTimeout(resolve, ms));

const withSettings = (contract: Contract, settings = {}): Contract => ({
  ...contract,
  appConfig: { ...contract.appConfig, extra: { ...(contract.appConfig.extra as object), ...settings } },
});
