import type { EpisodeRecord } from '@/core/client/records/episodes';
import type { CollectionRecord } from '@/core/client/records/lists';
import { getCollectionMosaicCovers, getCollectionTotalSeconds, orderCollectionEpisodes } from './collectionEpisodes';
import { toGridRows } from './gridRows';

const episode = (Seq: number, more: Partial<EpisodeRecord> = {}) => ({ Seq, ...more }) as EpisodeRecord;

test.each([
  ['[3,1,2]', [3, 1, 2]],
  ['[3,3,1]', [3, 1, 2]],
  ['[9,2]', [2, 1, 3]],
  ['["3",2]', [2, 1, 3]],
  ['in no order', [1, 2, 3]],
  ['{"3":1}', [1, 2, 3]],
])('the curator’s order %s gives %j', (order, seqs) => {
  const ordered = orderCollectionEpisodes(
    order,
    [1, 2, 3].map((seq) => episode(seq)),
  );
  expect(ordered.map(({ Seq }) => Seq)).toEqual(seqs);
});

test('the picture takes one cover of each podcast, and four at most', () => {
  const names = ['A', 'A', 'B', 'C', 'D', 'E', 'F'];
  const covers = getCollectionMosaicCovers(
    names.map((PodName, index) => episode(index, { Img: PodName === 'C' ? ' ' : `${PodName}${index}`, PodName })),
  );
  expect(covers).toEqual(['A0', 'B2', 'D4', 'E5']);
});

test.each([
  [['3600', '1:00:00'], 7200],
  [['3600', null], null],
  [['3600', '0'], null],
  [[], null],
])('episodes of %j last %j seconds', (durations, total) => {
  expect(getCollectionTotalSeconds(durations.map((Duration, seq) => episode(seq, { Duration })))).toBe(total);
});

test('five cards in two columns leave one place free', () => {
  const cards = [1, 2, 3, 4, 5].map((Seq) => ({ Seq }) as CollectionRecord);
  expect(toGridRows(cards, 2).map((row) => row.map((card) => card?.Seq ?? null))).toEqual([
    [1, 2],
    [3, 4],
    [5, null],
  ]);
});
