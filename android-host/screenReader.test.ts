import assert from 'node:assert/strict';
import test from 'node:test';
import { launchAndroidApp } from './androidApp';
import { startLocalService } from './localService';
import { textOf } from './views/viewTree';

test('a screen reader meets a page in its order, and can do what a finger does', { timeout: 120_000 }, async (t) => {
  const service = await startLocalService();
  t.after(service.stop);
  const secrets = await service.signIn();
  const turbo = { AccessibilityInfo: { isTouchExplorationEnabled: (tell: (isOn: boolean) => void) => tell(true) } };
  const app = await launchAndroidApp({ path: '/home', settings: service.settings, secrets, turbo });

  const pages: [path: string, content: string][] = [
    ['/lists/21', 'header: Morning Shelf'],
    ['/podcasts/11', 'header: Harbour Notes'],
    ['/downloads', 'header: Downloads'],
    ['/library/episodes', 'header: Episodes'],
  ];
  for (const [path, content] of pages)
    await t.test(`${path} begins with its bar`, async () => {
      app.open(path);
      const stops = await app.waitFor(() => {
        const found = app.stops();
        return found.includes(content) ? found : null;
      }, content);
      assert.equal(stops[0], 'button: Back');
    });

  await t.test('a finger that explores the screen finds the words of a header', async () => {
    for (const [path, words] of [
      ['/podcasts/11', 'Ada Berg and Jonas Field'],
      ['/lists/21', 'Shared'],
      ['/clips/301', 'When the harbour holds its breath'],
    ] as const) {
      app.open(path);
      await app.waitFor(() => app.placeOf(words), `${words} under the finger`);
    }
  });

  await t.test('a sentence of the transcript can be chosen', async () => {
    app.open('/episodes/1101');
    await app.tap('scrollable-tab-transcript');
    const sentence = await app.waitFor(() => app.views.find('transcript-sentence-1'), 'the transcript');
    await app.waitFor(() => app.stops().includes(`link: ${textOf(sentence)}`), 'a link for the sentence');
    await app.settle();
    // The click of a screen reader has no place.
    app.views.emit(sentence, 'topClick');
    await app.see('episode-transcript-sentence-menu');
  });

  await t.test('the wheels of "Jump to time" can be adjusted', async () => {
    app.back();
    const tools = await app.see('episode-transcript-tools');
    await app.tap(tools.children.find(({ props }) => props.accessibilityLabel === 'More actions')!);
    await app.tap('Jump to time');
    const getWheel = () => app.views.all().find(({ props }) => props.accessibilityLabel === 'Minutes')!;
    await app.waitFor(() => app.stops().some((stop) => stop.startsWith('adjustable: Minutes')), 'the minutes');
    app.views.emit(getWheel(), 'topAccessibilityAction', { actionName: 'increment' });
    await app.waitFor(() => getWheel().props.accessibilityValue.now === 1, 'the next minute');
  });

  await t.test('pages, sheets and the full player are announced', async () => {
    const isAnnounced = (name: string) =>
      app.waitFor(
        () => app.calls.some(({ method, args }) => method === 'announceForAccessibility' && args[0] === name),
        `an announcement: ${name}`,
      );
    await isAnnounced('Morning Shelf');
    await isAnnounced('Downloads');
    await isAnnounced('Jump to time');
    app.back();
    await app.tap('mini-player-open');
    await isAnnounced('The Lighthouse Ledger');
    await app.tap('player-more');
    await isAnnounced('More actions');
  });
});
