import test from 'node:test';
import { launchAndroidApp } from './androidApp';
import { startLocalService } from './localService';

test('a list that was scrolled shows its first rows after another search or filter', { timeout: 60_000 }, async (t) => {
  const service = await startLocalService();
  t.after(service.stop);
  const secrets = await service.signIn();
  const app = await launchAndroidApp({ path: '/library', settings: service.settings, secrets });
  const { scrollers } = app.views;
  /** The rows within the window, from the top. */
  const getRows = () => {
    const places = app.views
      .all()
      .filter(({ props }) => /^episode-\d+$/.test(props.testID ?? ''))
      .map((row) => ({ id: row.props.testID as string, ...app.views.boundsOf(row) }));
    const isShown = ({ y, height }: { y: number; height: number }) => y + height > 0 && y < app.views.screen.height;
    return places
      .filter(isShown)
      .sort((a, b) => a.y - b.y)
      .map(({ id, y }) => `${id} at ${Math.round(y)}`);
  };

  await app.waitFor(() => getRows().length > 2, 'the first rows');
  await app.settle();
  const first = getRows();
  await app.tap('Search episodes or podcasts');
  await app.write('Search episodes or podcasts', 'ing');
  await app.tap('Confirm');
  await app.settle();
  await app.swipe('library-episodes', { y: -500 });
  await app.waitFor(() => scrollers.offsetOf(app.find('library-episodes')!) > 300, 'a scrolled list');
  await app.tap('Clear search');
  await app.waitFor(
    () => getRows().join() === first.join(),
    () => `the first rows: ${first}, but\n${getRows()}\n${scrollers.log.join('\n')}`,
  );

  app.open('/podcasts/11');
  for (const filter of ['Ready, 36', 'All, 45', 'Ready, 36']) {
    await app.see('How Tides Keep Time');
    await app.swipe('podcast-episodes', { y: -500 });
    await app.swipe('podcast-episodes', { y: -500 });
    await app.waitFor(() => !app.isInSight('How Tides Keep Time'), 'a scrolled podcast');
    await app.tap(filter);
    await app.waitFor(() => app.isInSight('How Tides Keep Time'), `the first episode after "${filter}"`);
  }
});
