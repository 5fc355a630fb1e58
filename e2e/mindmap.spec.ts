import { expect } from '@playwright/test';
import type { App, Target } from './app';
import type { Point } from './fingers';
import { journey } from './journey';

const getMiddle = async (app: App, target: Target): Promise<Point> => {
  const box = await app.find(target).boundingBox();
  return { x: box!.x + box!.width / 2, y: box!.y + box!.height / 2 };
};
const getPercent = async (app: App) => Number((await app.find('episode-mindmap-fit-button').innerText()).slice(0, -1));

/** Waits until a card stands still. */
async function settle(app: App, target: Target): Promise<Point> {
  let before = await getMiddle(app, target);
  await expect(async () => {
    const now = await getMiddle(app, target);
    const isStill = now.x === before.x && now.y === before.y;
    before = now;
    expect(isStill).toBe(true);
  }).toPass({ intervals: [100] });
  return before;
}

journey('the tree folds, and a time leads into the transcript', async ({ app }) => {
  await app.signIn();
  await app.open('/episodes/1101');
  await app.page.getByRole('tab', { name: 'Mindmap' }).tap();
  await app.see('A second bulge on the far side');
  await app.tap('Collapse all');
  await app.seeNo('A second bulge on the far side');
  await app.tap('Expand all');
  await app.see('A second bulge on the far side');
  await app.tap('Collapse The pull of the Moon');
  await app.seeNo('A second bulge on the far side');
  await app.see('Harbours with one tide a day');
  await app.tap('Locate Harbours with one tide a day in the transcript');
  await app.see('transcript-marker-45');
});

journey('on a phone the graph takes the whole screen', async ({ app }) => {
  await app.signIn();
  await app.open('/episodes/1101');
  await app.page.getByRole('tab', { name: 'Mindmap' }).tap();
  await app.tap('episode-mindmap-view-mindmap');
  await app.see('episode-mindmap-fullscreen-overlay');
  await settle(app, 'mindmap-graph-node-root-0');
  const fitted = await getPercent(app);
  await app.tap('Zoom in');
  await expect.poll(() => getPercent(app)).toBeGreaterThan(fitted);
  await app.tap('episode-mindmap-fit-button');
  await expect.poll(() => getPercent(app)).toBe(fitted);
  await app.tap('Exit fullscreen');
  await app.seeNo('episode-mindmap-fullscreen-overlay');
  await app.see('episode-mindmap-view-switch');
});

journey.describe('the graph in the gallery', () => {
  journey.beforeEach(({ app }) => app.open('/gallery?section=Mind%20map'));

  journey('a card that is folded stays where it is', async ({ app }) => {
    for (let step = 0; step < 3; step++) await app.tap('Zoom in');
    const card = 'mindmap-graph-node-node-0';
    const before = await settle(app, card);
    for (const fold of ['Collapse Leaving', 'Expand Leaving']) {
      await app.tap(app.find('episode-mindmap-graph').getByLabel(fold));
      const after = await settle(app, card);
      expect(Math.abs(after.x - before.x)).toBeLessThanOrEqual(0.25);
      expect(Math.abs(after.y - before.y)).toBeLessThanOrEqual(0.25);
    }
  });

  journey('two fingers hold their point on a turned stage', async ({ app }) => {
    await app.tap('On a turned stage');
    const card = app.find('episode-mindmap-fullscreen-overlay').getByTestId('mindmap-graph-node-node-1');
    await settle(app, card);
    const spread = (width: number, y: number) => app.fingers.move({ x: 200 - width / 2, y }, { x: 200 + width / 2, y });
    const getCard = async () => (await app.find(card).boundingBox())!;

    // The first stretch only tells a pinch from a tap.
    await app.fingers.down({ x: 140, y: 420 }, { x: 260, y: 420 });
    const { height } = await getCard();
    await expect(async () => {
      for (let width = 130; width <= 200; width += 10) await spread(width, 420);
      expect((await getCard()).height).toBeGreaterThan(height);
    }).toPass();
    const before = await getCard();

    for (let step = 1; step <= 10; step++) await spread(200 + step * 5, 420 + step * 4);
    await expect.poll(async () => (await getCard()).height).toBeCloseTo(before.height * 1.25, 0);
    const after = await getCard();
    const grown = after.height / before.height;
    expect(after.x).toBeCloseTo(200 + (before.x - 200) * grown, 0);
    expect(after.y).toBeCloseTo(460 + (before.y - 420) * grown, 0);
    await app.fingers.up();
  });
});
