import { expect } from '@playwright/test';
import type { App } from './app';
import { journey } from './journey';

async function openTranscript(app: App, episode = 1101) {
  await app.signIn();
  await app.open(`/episodes/${episode}`);
  await app.page.getByRole('tab', { name: 'Transcript' }).tap();
  await app.see('episode-transcript-list');
}

/** The mark of the sentence that is heard. On a busy machine, the first sentence is over before anybody has looked. */
const spokenMark = (app: App) => app.page.getByTestId(/^transcript-marker-\d+$/).first();

/** The lines of a sentence as the browser draws them, and the bars behind them. */
const measureMarks = (app: App) =>
  app.page.evaluate(() => {
    const toBox = ({ left, top, right, bottom }: DOMRect) => ({ left, top, right, bottom });
    const bars = Array.from(document.querySelectorAll('[data-testid^="transcript-marker-"]')).filter(
      (bar) => !bar.getAttribute('data-testid')!.endsWith('measure'),
    );
    return bars.map((bar) => {
      const sentence = bar.getAttribute('data-testid')!.replace('transcript-marker-', 'transcript-sentence-');
      const glyphs = Array.from(document.querySelector(`[data-testid="${sentence}"]`)!.getClientRects()).map(toBox);
      const box = toBox(bar.getBoundingClientRect());
      const middle = (box.top + box.bottom) / 2;
      return { box, line: glyphs.find(({ top, bottom }) => top < middle && middle < bottom) };
    });
  });

async function expectBarsBehindTheirLines(app: App) {
  await expect(async () => {
    const marks = await measureMarks(app);
    expect(marks.length).toBeGreaterThan(0);
    for (const { box, line } of marks) {
      expect(Math.abs(box.left + 3 - line!.left)).toBeLessThan(1.5);
      // A blank at the end of the line belongs to the sentence and not to its bar.
      const blank = line!.right - (box.right - 3);
      expect(blank).toBeGreaterThan(-1.5);
      expect(blank).toBeLessThan(12);
      // As high as the letters, in the middle of the line.
      expect(Math.abs(box.top + box.bottom - line!.top - line!.bottom)).toBeLessThan(4);
    }
  }).toPass();
}

journey('the spoken sentence is marked, and the list follows until the reader scrolls away', async ({ app }) => {
  await openTranscript(app);
  await app.tap('episode-play');
  await app.see(spokenMark(app));
  await expectBarsBehindTheirLines(app);

  // The list may still be on its way to the sentence, which shortens a stroke.
  await expect(async () => {
    await app.fling('up', { on: 'episode-transcript-list', distance: 500 });
    await expect(spokenMark(app)).not.toBeInViewport({ timeout: 500 });
  }).toPass();
  await app.see('Follow playback');
  await app.tap('Follow playback');
  await app.see(spokenMark(app));
  await app.seeNo('Follow playback');
});

journey('a search and a time lead to their sentences', async ({ app }) => {
  await openTranscript(app);
  await app.tap('Search transcript');
  await app.type('grapefruit', 'Transcript search query');
  await app.see('2 results');
  await app.tap('transcript-result-5');
  await app.see('transcript-marker-5');

  await app.tap('More actions');
  await app.tap('Jump to time');
  await app.tap('Minutes 01');
  await app.page.getByRole('slider', { name: 'Minutes' }).press('ArrowUp');
  await app.tap('Go');
  await app.see('transcript-marker-24');
});

journey('a tap on the sentence that is heard puts the timing right, wherever the reader is', async ({ app }) => {
  await openTranscript(app);
  await app.tap('episode-play');
  await app.see(spokenMark(app));
  await app.fling('up', { on: 'episode-transcript-list', distance: 500 });
  await app.tap(app.find('episode-transcript-tools').getByLabel('More actions'));
  const getTop = async () => (await app.find('transcript-sentence-8').boundingBox())?.y;
  const before = await getTop();
  await app.tap('Adjust sync');
  const instruction = app.page.getByText(/tap the sentence you hear/).last();
  await app.see(instruction);
  expect(await getTop()).toBe(before);
  await app.tap('transcript-sentence-8');
  await app.see('transcript-marker-8');
  await app.seeNo(instruction);
});

journey('back closes what lies in front first: the player, then the menu of a sentence', async ({ app }) => {
  await openTranscript(app);
  await app.tap('transcript-sentence-1');
  await app.see('episode-transcript-sentence-menu');
  await app.tap('mini-player-open');
  await expect.poll(async () => (await app.find('episode-player').boundingBox())?.y).toBe(0);
  await app.back();
  await app.see('episode-transcript-sentence-menu');
  await app.back();
  await app.seeNo('episode-transcript-sentence-menu');
  await app.see('episode-transcript-list');
});

journey('bars lie behind large text too, and a change of sentence measures nothing again', async ({ app }) => {
  await app.signIn();
  await app.open('/gallery?section=Transcript&text=2');
  await app.tap('Play it');
  await expectBarsBehindTheirLines(app);

  const measured = await app.page.evaluateHandle(() => {
    const texts: string[] = [];
    new MutationObserver((changes) => {
      for (const node of changes.flatMap(({ addedNodes }) => Array.from(addedNodes))) {
        if (node instanceof Element && node.matches('[data-testid$="-measure"]')) texts.push(node.textContent!);
      }
    }).observe(document.body, { childList: true, subtree: true });
    return texts;
  });
  await expect(app.page.getByTestId('transcript-marker-1').first()).toBeAttached();
  await expectBarsBehindTheirLines(app);
  expect(await measured.jsonValue()).toEqual([]);
});

journey('a translation grows, is read beside the original, and then alone', async ({ app }) => {
  await openTranscript(app);
  await app.tap('episode-translate-button');
  await app.see('Français', 'Retry');
  await app.tap('Translate to Japanese');
  await expect(app.find('translation-language-JP')).toHaveAttribute('aria-busy', 'true');
  await app.advance(10_000);
  await expect(app.find('translation-language-JP')).toHaveAttribute('aria-busy', 'false');
  await app.tap('translation-language-JP');
  await app.see('transcript-sentence-0', 'transcript-translation-sentence-0');

  await app.tap('episode-translate-button');
  await app.tap('Translation only');
  await app.back();
  await expect(app.find('transcript-sentence-0')).toHaveText(/^Japanese:/);
  await app.seeNo('transcript-translation-sentence-0');
});
