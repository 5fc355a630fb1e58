import { readdirSync } from 'node:fs';
import { join } from 'node:path';
import { setTimeout } from 'node:timers';
import { readContract, type Contract } from './contract/contract';
import { projectFolder } from '../tools/projectFolder';
import { Activity } from './phone/activity';
import { filePicker, type OfferedDocument } from './phone/files';
import { network, readNetworkState } from './phone/network';
import { screen } from './phone/screen';
import { createStorage } from './phone/storage';
import type { ExpoStubs, TurboStubs } from './script/nativeModules';
import { Finger } from './finger/finger';
import { runScript } from './script/runScript';
import { host, resumeTimers } from './script/timers';
import type { Point } from './views/matrix';
import { isVisible, pathOf, readWindows, toScreen, withInner, type NativeView } from './views/nativeViews';
import { isScrollView } from './views/scrollers';
import { readStops } from './views/stops';
import { takePicture } from './views/picture';
import { pages, textOf, type ViewNode } from './views/viewTree';

const scriptFolder = join(projectFolder, 'dist-android-script/_expo/static/js/android');
const LONGEST_WAIT = 20_000;
/** On a busy machine, time passes while the app stands still. So it also gets this many looks. */
const FEWEST_LOOKS = 1000;
/** The tags of the roots without views. */
const surfaces = { mediaRoot: 2, secondMediaRoot: 3 };
/** A view, or its test id, text or label. */
type Target = string | ViewNode;

type LaunchOptions = {
  /** Another phone: narrower, with larger texts, or dark. */
  screen?: Partial<typeof screen>;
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
  Object.assign(screen, options.screen);
  const contract = withSettings(readContract(), options.settings);
  const linkTo = (path: string) => (path.startsWith('/') ? `${contract.appConfig.scheme}:/${path}` : path);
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
  readonly finger: Finger;

  constructor(
    private runtime: Awaited<ReturnType<typeof runScript>>,
    private activity: Activity,
    private linkTo: (path: string) => string,
  ) {
    this.finger = new Finger(runtime.views, runtime.calls, (gesture, event, payload) => {
      const name = `onGestureHandler${event}`;
      if (gesture.actionType === WORKLET) runtime.worklets.sendEvent(name, gesture.viewTag, payload);
      else runtime.sendEvent(name, payload);
    });
  }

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
  /** The phone loses its network or finds it again, and tells the app. */
  setOffline(isOffline: boolean): void {
    network.isOffline = isOffline;
    this.runtime.expoModules.ExpoNetwork!.emit('onNetworkStateChanged', readNetworkState());
  }

  /** Opens a link while the app is running: a path of the app, or a whole address. */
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
    return filePicker.hasDocument();
  }
  /** The back key. The keyboard gets it first, then a dialog, which has a window of its own. */
  back(): void {
    const dialog = readWindows(this.views)
      .filter(({ node }) => node.name === 'RCTModalHostView')
      .at(-1);
    if (this.views.keyboard.height) this.views.keyboard.hide();
    else if (dialog) this.views.emit(dialog.node, 'topRequestClose');
    else this.runtime.sendEvent('hardwareBackPress');
  }
  /** Sends an event of the push service. */
  receive(event: 'messaging_message_received' | 'messaging_notification_opened', message: object): void {
    this.runtime.sendEvent(`rnfb_${event}`, message);
  }
  /** The app is put away, or the screen is off: the script runs on, without its timers. */
  putAway(): void {
    this.runtime.sendEvent('appStateDidChange', { app_state: 'background' });
    host.isPaused = true;
  }
  /** The listener comes back from another app, such as the browser. */
  comeBack(): void {
    this.putAway();
    resumeTimers();
    this.runtime.sendEvent('appStateDidChange', { app_state: 'active' });
  }

  /** Touches the middle of a view as a finger does, once nothing lies over it. Scrolls to it first if it must. */
  async tap(target: Target): Promise<void> {
    const point = await this.#reach(target);
    this.finger.down(point);
    this.finger.up();
  }
  /**
   * Moves a finger from the middle of a view, or from another place in it, and lifts it. Returns what followed it, by
   * test id, label or kind.
   */
  async swipe(target: Target, { x = 0, y = 0, from = [0.5, 0.5], ms = 200 }: Stroke): Promise<string[]> {
    const start = await this.#reach(target, from);
    const steps = Math.max(4, Math.round(ms / 16));
    this.finger.down(start);
    for (let step = 1; step <= steps; step++) {
      await pause(ms / steps);
      this.finger.move({ x: start.x + (x * step) / steps, y: start.y + (y * step) / steps });
    }
    const followers = this.finger.followers.map(({ name, props }) => props.testID ?? props.accessibilityLabel ?? name);
    this.finger.up();
    return followers;
  }
  /** Whether the view can be read and touched as a whole, without scrolling and with the keyboard as it is. */
  isInSight = (target: Target): boolean => [0.02, 0.98].every((y) => this.placeOf(target, [0.5, y]) !== undefined);
  /** Writes into a field. */
  async write(target: Target, text: string): Promise<void> {
    await this.tap(target);
    const field = withInnerNodes((await this.#seeView(target)).node).find(({ name }) => name === 'AndroidTextInput')!;
    this.views.keyboard.focus(field);
    this.views.emit(field, 'topChange', { text, eventCount: ++this.#writtenTexts });
  }
  #writtenTexts = 0;

  /** Waits until this view is in the window, though perhaps further down on the page. */
  async see(target: string): Promise<ViewNode> {
    return (await this.#seeView(target)).node;
  }
  async seeNo(target: string): Promise<void> {
    await this.waitFor(() => !this.find(target), `a screen without ${target}`);
  }
  find = (target: Target): ViewNode | undefined => this.#findView(target)?.node;

  #seeView = (target: Target) =>
    this.waitFor(() => this.#findView(target), typeof target === 'string' ? target : target.name);
  #findView = (target: Target): NativeView | undefined => this.#findViews(target)[0];
  /** Only what a listener can see: neither pages behind the front one nor closed sheets. What lies in front comes first. */
  #findViews(target: Target): NativeView[] {
    const shown = readWindows(this.views).flatMap(withInner).reverse();
    const ways: ((view: NativeView) => boolean)[] =
      typeof target === 'string'
        ? [
            ({ props }) => props.testID === target,
            ({ node }) => node.name === 'RCTText' && textOf(node) === target,
            ({ props }) => props.accessibilityLabel === target,
          ]
        : [({ node }) => node.tag === target.tag || (node.name === 'RCTText' && withInnerNodes(node).includes(target))];
    for (const isMeant of ways) {
      const found = shown.filter((view) => isMeant(view) && isVisible(view));
      if (found.length) return found;
    }
    return [];
  }

  async #reach(target: Target, share?: [x: number, y: number]): Promise<Point> {
    const find = () => {
      const point = this.placeOf(target, share);
      if (!point && !this.#findViews(target).some((view) => this.#scrollTo(view)) && this.#isUnderKeyboard(target))
        this.views.keyboard.hide();
      return point;
    };
    const name = typeof target === 'string' ? target : target.name;
    return this.waitFor(find, () => `${name}, where a finger can reach it. It would touch: ${this.#cover}`);
  }
  #isUnderKeyboard = (target: Target) =>
    this.views.keyboard.height > 0 &&
    this.#findViews(target).some((view) => toScreen(view, { x: 0, y: view.height / 2 }).y >= this.views.keyboard.top);
  #cover = 'nothing';
  /** Where a finger touches this view now. Undefined if something lies over it. */
  placeOf(target: Target, [x, y]: [x: number, y: number] = [0.5, 0.5]): Point | undefined {
    for (const view of this.#findViews(target)) {
      const isInner = typeof target !== 'string' && target.tag !== view.node.tag;
      const middle = { x: view.width * x, y: view.height * y };
      const point = toScreen(view, isInner ? this.views.texts.middleOf(view.node, target, view.width) : middle);
      const touched = this.finger.touchedAt(point);
      const first = touched[0];
      if (first) this.#cover = this.#nameOf(first) || first.node.name;
      // A text within a button may leave the touch to it.
      const isInButton =
        first?.props.onStartShouldSetResponder && pathOf(view).some(({ node }) => node.tag === first.node.tag);
      if (isInButton || touched.some(({ node }) => node.tag === view.node.tag)) return point;
    }
  }
  /** Scrolls a view into the middle of what scrolls around it. Returns whether that was necessary. */
  #scrollTo(view: NativeView): boolean {
    const { scrollers } = this.views;
    const middle = toScreen(view, { x: view.width / 2, y: view.height / 2 });
    return pathOf(view).some((list) => {
      if (list === view || !isScrollView(list.node) || !scrollers.endOf(list.node)) return false;
      const [axis, length] =
        list.node.name === 'RCTScrollView' ? (['y', 'height'] as const) : (['x', 'width'] as const);
      const corner = toScreen(list, { x: 0, y: 0 });
      const way = middle[axis] - corner[axis] - list[length] / 2;
      if (Math.abs(way) < list[length] * 0.3) return false;
      const before = scrollers.offsetOf(list.node);
      scrollers.moveTo(list.node, before + way);
      return Math.abs(scrollers.offsetOf(list.node) - before) > 1;
    });
  }

  async waitFor<Found>(find: () => Found, what: string | (() => string)): Promise<NonNullable<Found>> {
    const end = Date.now() + LONGEST_WAIT;
    for (let looks = 1; ; looks++) {
      const found = find();
      if (found) return found;
      if (Date.now() > end && looks >= FEWEST_LOOKS)
        throw new Error(
          [`Not on the screen: ${typeof what === 'string' ? what : what()}`, ...this.problems, this.#screen()].join(
            '\n',
          ),
        );
      await pause(10);
    }
  }
  /** Resolves when the script has called no native module for 60 ms. */
  async settle(): Promise<void> {
    for (let before = -1; before !== this.calls.length; await pause(60)) before = this.calls.length;
  }

  /** Resolves when nothing on the screen has changed for a while. */
  async settleViews(): Promise<void> {
    const { views } = this;
    for (let before = -1; before !== views.changes || this.calls.length === 0; await pause(400)) before = views.changes;
  }
  /** Where a screen reader stops, in its order. */
  stops = (): string[] => readStops(this.views);
  /** What the phone would show now, as a PNG. */
  takePicture = (): Promise<Uint8Array> => takePicture(this.views);

  /** When memory is short, the system closes the screens and opens them later again. The script continues to run. */
  openScreens(): void {
    pages.tag += 10;
    this.#openRoot('main', pages.tag);
  }
  /** Opens closed screens again: from the recent apps, or by a tapped link to `path`. */
  reopenScreens(path?: string): void {
    this.activity.restore(path && this.linkTo(path));
    this.openScreens();
  }
  closeScreens(): void {
    this.views.keyboard.forget();
    this.#closeRoot(pages.tag);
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
  #nameOf({ node, props }: NativeView): string {
    const text = node.name === 'RCTText' ? JSON.stringify(textOf(node)) : undefined;
    return [props.testID && `#${props.testID}`, props.accessibilityLabel, text].filter(Boolean).join(' ');
  }
  /** What stands in the window, for error messages: each window's names and texts, from the bottom to the top. */
  #screen(): string {
    const { height } = this.views.screen;
    const isInside = (view: NativeView) => {
      const { y } = toScreen(view, { x: 0, y: view.height / 2 });
      return y >= 0 && y < height;
    };
    return readWindows(this.views)
      .map((window) =>
        [window.node.name, ...withInner(window).filter(isInside).map(this.#nameOf).filter(Boolean)].join('\n  '),
      )
      .join('\n');
  }
}

type Stroke = { x?: number; y?: number; from?: [x: number, y: number]; ms?: number };
/** A gesture whose functions are worklets (`GestureHandler.ACTION_TYPE_REANIMATED_WORKLET`). */
const WORKLET = 1;

const withInnerNodes = (node: ViewNode): ViewNode[] => [node, ...node.children.flatMap(withInnerNodes)];

const pause = (ms: number) => new Promise<void>((resolve) => void setTimeout(resolve, ms));

const withSettings = (contract: Contract, settings = {}): Contract => ({
  ...contract,
  appConfig: { ...contract.appConfig, extra: { ...(contract.appConfig.extra as object), ...settings } },
});
