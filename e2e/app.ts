import { expect, type FileChooser, type Locator, type Page } from '@playwright/test';
import type { Rule } from '../service/world/rules';
import type { ReceivedRequest } from '../service/world/requestLog';
import { Fingers, pointFrom, type Direction, type Point } from './fingers';
import { signInBeforeStart } from './signIn';

/** A test id, a visible text or an accessibility label. */
export type Target = string | Locator;

/** What a listener can do. Journeys are written with these methods. */
export class App {
  readonly fingers: Fingers;

  constructor(
    readonly page: Page,
    private origin: string,
  ) {
    this.fingers = new Fingers(page);
  }

  /** Signs in without the sign-in screen. Call it before `open`. */
  async signIn(email = 'mira@example.com'): Promise<void> {
    await signInBeforeStart(this.page.context(), this.origin, email);
  }

  async open(path: string): Promise<void> {
    await this.page.goto(path);
  }

  /** Ends the page as a phone ends an app: nothing in it hears of that. Gives the app on a new page of the device. */
  async kill(): Promise<App> {
    const context = this.page.context();
    const hasCrashed = this.page.waitForEvent('crash');
    this.page.goto('chrome://crash').catch(() => {});
    await hasCrashed;
    return new App(await context.newPage(), this.origin);
  }

  /** The phone's back key. */
  async back(): Promise<void> {
    await this.page.keyboard.press('Escape');
  }

  async tap(target: Target): Promise<void> {
    await this.fingers.pause();
    await this.find(target).tap();
  }

  async hold(target: Target): Promise<void> {
    await this.fingers.down(await this.#middleOf(target));
    await this.page.waitForTimeout(700);
    await this.fingers.up();
  }

  async type(text: string, into: Target): Promise<void> {
    await this.find(into).fill(text);
  }

  /**
   * Picks a file with a button that opens the file picker. A press soon after another one counts as its second half, and
   * does nothing.
   */
  async pickFile(button: Target, file: { name: string; mimeType: string; buffer: Buffer }): Promise<void> {
    let picker: FileChooser | undefined;
    this.page.once('filechooser', (opened) => (picker = opened));
    await expect(async () => {
      await this.tap(button);
      await expect.poll(() => picker, { message: 'the picker is open', timeout: 1000 }).toBeDefined();
    }).toPass();
    await picker!.setFiles(file);
  }

  /** Waits until the target is visible on the screen, not only somewhere in the page. */
  async see(...targets: Target[]): Promise<void> {
    for (const target of targets) await expect(this.find(target), `to see ${target}`).toBeInViewport();
  }

  async seeNo(...targets: Target[]): Promise<void> {
    for (const target of targets) await expect(this.find(target), `to see no ${target}`).not.toBeInViewport();
  }

  /** Drags a finger over the target, or over the middle of the screen. The finger rests before it lifts. */
  async swipe(direction: Direction, { on, distance = 250 }: { on?: Target; distance?: number } = {}): Promise<void> {
    const from = await this.#startOf(direction, distance, on);
    await this.fingers.stroke(from, pointFrom(from, direction, distance), { rest: 100 });
  }

  /** A quick stroke without a rest at its end, so that lists and sheets keep moving. */
  async fling(direction: Direction, { on, distance = 200 }: { on?: Target; distance?: number } = {}): Promise<void> {
    const from = await this.#startOf(direction, distance, on);
    await this.fingers.stroke(from, pointFrom(from, direction, distance), { duration: 80 });
  }

  /** Drags a row by its handle to the height of another target, and holds it there until `until` is visible. */
  async dragRow(handle: Target, over: Target, { until }: { until?: Target } = {}): Promise<void> {
    await this.#rest(handle);
    const from = await this.#middleOf(handle);
    const to = await this.#middleOf(over);
    await this.fingers.down(from);
    await this.see('lifted-row');
    await this.fingers.glide(from, { x: from.x, y: to.y });
    if (until) await expect(this.find(until)).toBeInViewport({ ratio: 1 });
    // A finger that lifts while it moves makes the page fly on, and the next tap would only stop that.
    await this.page.waitForTimeout(100);
    await this.fingers.up();
    // Until the row lies in its new place, the list takes no taps.
    await this.seeNo('lifted-row');
    await this.#rest(handle);
  }

  async #rest(target: Target): Promise<void> {
    await (await this.find(target).elementHandle())!.waitForElementState('stable');
  }

  /**
   * The first visible match that a finger can reach. A sheet keeps a hidden copy of its content, the stack keeps earlier
   * screens, and the open player covers the page.
   */
  find(target: Target): Locator {
    if (typeof target !== 'string') return target;
    const { page } = this;
    return page
      .getByTestId(target)
      .or(page.getByText(target, { exact: true }))
      .or(page.getByLabel(target, { exact: true }))
      .or(page.getByPlaceholder(target, { exact: true }))
      .and(page.locator(':not([data-truesheet-measure] *):not([inert] *)'))
      .filter({ visible: true })
      .first();
  }

  /** Changes an answer of the service, for this journey only: `rule({ path: '/api/user/clips', status: 500 })`. */
  async rule(rule: Partial<Rule> & { path: Rule['path'] }): Promise<void> {
    await this.#tellService('POST', '/local/rule', { method: 'GET', ...rule });
  }
  /** Holds requests back until the function that it gives is called, so that the app can be seen while it waits. */
  async holdBack(method: string, address: RegExp): Promise<() => void> {
    let letGo = () => {};
    const isFree = new Promise<void>((resolve) => (letGo = resolve));
    await this.page.route(address, async (route) => {
      if (route.request().method() === method) await isFree;
      await route.fallback();
    });
    return letGo;
  }
  async dropRules(): Promise<void> {
    await this.#tellService('DELETE', '/local/rule');
  }
  /** Moves the service's clock forward, so that its running work gets done. */
  async advance(ms: number): Promise<void> {
    await this.#tellService('POST', '/local/advance', { ms });
  }
  /** All requests that the service has received. */
  async requests(): Promise<ReceivedRequest[]> {
    return (await this.#tellService('GET', '/local/requests')).requests;
  }

  /** The uploaded files that the service holds. `savedAs` is the title of the episode that a file belongs to. */
  async uploads(): Promise<{ path: string; savedAs: string | null }[]> {
    return (await this.#tellService('GET', '/local/requests')).uploads;
  }

  async #tellService(method: string, path: string, data?: object) {
    const reply = await this.page.request.fetch(`${this.origin}${path}`, { method, data });
    expect(reply.ok(), `${method} ${path}`).toBe(true);
    return reply.json().catch(() => undefined);
  }

  async #middleOf(target: Target): Promise<Point> {
    const box = await this.find(target).boundingBox();
    if (!box) throw new Error(`${target} has no place on the screen`);
    return { x: box.x + box.width / 2, y: box.y + box.height / 2 };
  }

  /** Begins half the distance before the middle, so that the whole stroke stays on the screen. */
  async #startOf(direction: Direction, distance: number, on?: Target): Promise<Point> {
    const { width, height } = this.page.viewportSize()!;
    const middle = on ? await this.#middleOf(on) : { x: width / 2, y: height / 2 };
    const start = pointFrom(middle, direction, -distance / 2);
    return { x: clamp(start.x, 2, width - 2), y: clamp(start.y, 2, height - 2) };
  }
}

const clamp = (value: number, lowest: number, highest: number) => Math.min(highest, Math.max(lowest, value));
