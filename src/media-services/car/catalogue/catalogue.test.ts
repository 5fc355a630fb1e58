import { i18n } from '@/locales/i18n';
import { toLocalQueueItem } from '@/playback/episodeQueue';
import { createTestEpisode } from '@/playback/player/testPlayer';
import { until } from '../../../../test/until';
import { openCars } from '../startCar.fixture';
import type { CarMediaNode } from './CarMediaNode';
import { carPage } from './carMediaId';
import type { CatalogueContext } from './catalogueContext';
import { loadCarFolder } from './folders';

const startCar = openCars();
type Car = Awaited<ReturnType<typeof startCar>>;

const browse = async ({ ask }: Car, mediaId: string, more = {}) =>
  (await ask('browse', { mediaId, ...more })).items as CarMediaNode[];

test('every folder opens, and long ones have all their pages', async () => {
  const car = await startCar('tree');
  await car.storeDownload();
  const folders = new Map<string, CarMediaNode[]>();
  const open = async (id: string) => {
    if (folders.has(id)) return;
    const nodes = await browse(car, id);
    folders.set(id, nodes);
    for (const node of nodes) if (node.browsable) await open(node.id);
  };
  await open('root');
  expect(folders.get('root')).toMatchObject([{ title: 'Home' }, { title: 'Library' }]);
  expect([...folders.keys()]).toEqual(
    expect.arrayContaining(['updates|page=1', 'popular', 'podcast:pod-11', 'list:Podcasts:23', 'list:Clips:24']),
  );

  const [first, second] = [folders.get('updates')!, folders.get('updates|page=1')!];
  expect(first.at(-1)).toMatchObject({ id: 'updates|page=1', title: 'More', browsable: true });
  expect(second.at(-1)).toMatchObject({ playable: true });
  const ids = [...first, ...second].map(({ id }) => id);
  expect(new Set(ids).size).toBe(ids.length);
  expect(ids).not.toContain('episode:ep-1122'); // hidden by the listener
  const everywhere = [...folders.values()].flat();
  expect(everywhere.filter(({ id }) => id === 'episode:ep-1501')).toEqual([]); // a video
  expect(folders.get('downloads')).toMatchObject([
    { id: 'download:ep-1101', subtitle: 'Mar 5 · 1 min · Harbour Notes' },
  ]);
});

test('a queue of 120 has three pages, and only the last has no "More"', async () => {
  const queue = Array.from({ length: 120 }, (_, index) => toLocalQueueItem(createTestEpisode(index + 1))!);
  const context = { queue, t: i18n.t, userId: 'mira' } as Partial<CatalogueContext> as CatalogueContext;
  const pages = await Promise.all(['queue', 'queue|page=1', 'queue|page=2'].map((id) => loadCarFolder(id, context)));
  expect(pages.map((nodes) => nodes.filter(({ playable }) => playable).length)).toEqual([50, 50, 20]);
  expect(pages.map((nodes) => nodes.find(({ browsable }) => browsable)?.id)).toEqual([
    'queue|page=1',
    'queue|page=2',
    undefined,
  ]);
});

test('a page beyond the last possible one is refused', () => {
  expect(carPage('updates|page=3')).toEqual({ id: 'updates', page: 3 });
  expect(() => carPage('updates|page=10001')).toThrow('Invalid car page');
});

test('Home shows the first nodes of each section, and asks the service once in five minutes', async () => {
  const car = await startCar('home');
  await until(() => car.player.state.current);
  const rule = { method: 'GET', path: '/api/user/episodes/foryou', status: 500 };
  await car.app.rule(rule);
  const [home] = await Promise.all([browse(car, 'listen'), browse(car, 'listen')]);
  expect(home[0]).toMatchObject({ id: 'resume', title: 'The Lighthouse Ledger', group: 'Continue listening' });
  const readSections = (nodes: CarMediaNode[]) => {
    const sections: Record<string, string[]> = {};
    for (const { group = '', id } of nodes.slice(1)) (sections[group] ??= []).push(id.split(':')[0]!);
    return sections;
  };
  const three = ['episode', 'episode', 'episode'];
  const sections = { Queue: ['episode', 'episode'], Updates: [...three, 'updates'], Popular: [...three, 'popular'] };
  expect(readSections(home)).toEqual(sections);

  // The failed section is loaded again, the others are not.
  expect(readSections(await browse(car, 'listen'))).toEqual({ ...sections, 'For you': [...three, 'foryou'] });
  const countBoth = () =>
    Promise.all(['/api/user/episodes/followed', '/api/user/episodes/foryou'].map(car.countRequests));
  expect(await countBoth()).toEqual([1, 2]);
  await car.clock.advance(300_000);
  await car.ask('browse', { mediaId: 'listen', expiresAt: car.clock.now() + 1000 });
  expect(await countBoth()).toEqual([2, 3]);
});

test('a section of Home without an answer stays empty, and is loaded again next time', async () => {
  const car = await startCar('silent section');
  const path = '/api/trending/episodes';
  await car.app.rule({ method: 'GET', path, status: 500 });
  await browse(car, 'listen'); // the other sections are cached now
  await car.app.rule({ method: 'GET', path, hang: true, times: 1 });
  const home = browse(car, 'listen');
  await until(() => car.countRequests(path).then((count) => count === 2));
  await car.clock.advance(5000);
  const listGroups = (nodes: CarMediaNode[]) => [...new Set(nodes.map(({ group }) => group))];
  expect(listGroups(await home)).not.toContain('Popular');
  expect(listGroups(await browse(car, 'listen'))).toEqual(expect.arrayContaining(['Updates', 'Popular', 'For you']));
});

test.each([
  [401, 'sign-in'],
  [403, 'unavailable'],
  [404, 'unavailable'],
  [410, 'unavailable'],
  [500, 'network'],
])('status %i of the service is "%s" in the car', async (status, error) => {
  const car = await startCar(`status ${status}`);
  await car.app.rule({ method: 'GET', path: '/api/user/podcasts/inf', status, times: 9 });
  expect(await car.ask('browse', { mediaId: 'podcasts' })).toMatchObject({ error });
});

test.each([
  ['resume', 'The Lighthouse Ledger'],
  ['queue', 'Queue'],
  ['downloads', 'Downloads'],
  ['episode:ep-1101', 'How Tides Keep Time'],
  ['clip:list:24:301', 'When the harbour holds its breath'],
  ['episode:ep-1501', undefined], // a video
  ['episode:ep-none', undefined],
  ['list:Episodes:21', undefined],
])('the item "%s" is called %s', async (mediaId, title) => {
  const car = await startCar('items');
  await until(() => car.player.state.current);
  const reply = await car.ask('item', { mediaId });
  if (title) expect(reply).toMatchObject({ items: [{ id: mediaId, title }] });
  else expect(reply).toEqual({ error: 'unavailable', message: 'This audio is unavailable.' });
});

test('a listener without clips has an empty folder for them', async () => {
  const car = await startCar('no clips', { email: 'theo@example.com' });
  expect(await browse(car, 'recent')).toEqual([]);
});
