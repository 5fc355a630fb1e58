import type { CDPSession, Page } from '@playwright/test';

export type Point = { x: number; y: number };
export type Direction = 'left' | 'right' | 'up' | 'down';

const ways: Record<Direction, Point> = {
  left: { x: -1, y: 0 },
  right: { x: 1, y: 0 },
  up: { x: 0, y: -1 },
  down: { x: 0, y: 1 },
};
export const pointFrom = ({ x, y }: Point, direction: Direction, distance: number): Point => ({
  x: x + ways[direction].x * distance,
  y: y + ways[direction].y * distance,
});

/** From here on, a finger that came down at `from` no longer rests. */
function getStart(from: Point, to: Point): Point {
  const part = Math.min(1, 14 / Math.hypot(to.x - from.x, to.y - from.y));
  return { x: from.x + (to.x - from.x) * part, y: from.y + (to.y - from.y) * part };
}

/** A browser ignores a tap that follows a drag sooner than this. No hand is that quick. */
const SHORTEST_PAUSE_MS = 150;

/** Real touches, so that the browser scrolls as with a finger. Playwright itself can only tap. */
export class Fingers {
  #session?: Promise<CDPSession>;
  #liftedAt = 0;
  constructor(private page: Page) {}

  async down(...points: Point[]): Promise<void> {
    await this.#send('touchStart', points);
  }
  async move(...points: Point[]): Promise<void> {
    await this.#send('touchMove', points);
  }
  async up(): Promise<void> {
    await this.#send('touchEnd', []);
    this.#liftedAt = Date.now();
  }
  /** Call it before a tap that may follow a drag. */
  async pause(): Promise<void> {
    const rest = this.#liftedAt + SHORTEST_PAUSE_MS - Date.now();
    if (rest > 0) await this.page.waitForTimeout(rest);
  }

  /** Moves one finger in a straight line. `rest` lets it stop before it lifts, so that nothing flies on. */
  async stroke(from: Point, to: Point, { duration = 250, rest = 0 } = {}): Promise<void> {
    // Sent together: while a busy browser answers the touch, the finger would rest so long that it opens a menu.
    const start = getStart(from, to);
    await Promise.all([this.down(from), this.move(start)]);
    await this.glide(start, to, duration);
    if (rest) await this.page.waitForTimeout(rest);
    await this.up();
  }

  /** Moves the finger that is down, and leaves it there. */
  async glide(from: Point, to: Point, duration = 250): Promise<void> {
    const steps = Math.max(2, Math.round(duration / 16));
    for (let step = 1; step <= steps; step++) {
      const part = step / steps;
      await this.move({ x: from.x + (to.x - from.x) * part, y: from.y + (to.y - from.y) * part });
      await this.page.waitForTimeout(duration / steps);
    }
  }

  async #send(type: 'touchStart' | 'touchMove' | 'touchEnd', points: Point[]): Promise<void> {
    this.#session ??= this.page.context().newCDPSession(this.page);
    const touchPoints = points.map((point, id) => ({ ...point, id }));
    await (await this.#session).send('Input.dispatchTouchEvent', { type, touchPoints });
  }
}
