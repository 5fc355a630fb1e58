/*
 * Runs OPML imports through the service's API and moves its clock forward by hand to see the
 * states in between. The five addresses are chosen for their outcomes: a plain feed, one that
 * fails its check, one for members, one already followed and one that fails only while it is
 * imported. The tests compare items by position, so the order of the addresses matters.
 */
import type { OpmlImport } from '@/core/client/records/imports';
import { openService } from '../test/openService';

const enter = openService();
const addresses = [
  'show/plain',
  'error/unsupported-feed',
  'members/workshop',
  'show/harbour-notes',
  'error/import-failed',
];
const entries = addresses.map((address) => ({
  feedUrl: `https://import.example.com/${address}.xml`,
  groupPath: null,
  outlineTitle: null,
}));
const getStates = ({ status, items }: OpmlImport) => [status, ...items.map((item) => item.status)];

test('an OPML import adds its podcasts to the library, and failed feeds can be tried again', async () => {
  const app = await enter('opml');
  const read = async () => (await app.GET('/api/podcasts/import/opml/active')).data!;
  const { data: started } = await app.POST('/api/podcasts/import/opml', { body: { entries } });
  const path = { id: started!.id };
  // The first job still fills the listener's one slot, so a second start is refused.
  expect((await app.POST('/api/podcasts/import/opml', { body: { entries } })).response.status).toBe(409);

  // Five feeds are checked one at a time, 500 ms each. At 600 ms the first is done, and at 2600 ms
  // the last one is too, since it ends at 2500 ms.
  await app.advance(600);
  expect(await read()).toMatchObject({ status: 'Validating', totalCount: 5, validatedCount: 1 });
  await app.advance(2000);
  // The last feed counts as valid here, because "import-failed" shows only during the import.
  expect(getStates(await read())).toEqual(['Ready', 'Valid', 'Invalid', 'Valid', 'AlreadyFollowing', 'Valid']);
  const { data: mended } = await app.POST('/api/podcasts/import/opml/{id}/items/{itemId}/retry', {
    params: { path: { ...path, itemId: started!.items[1]!.id } },
  });
  // The retried feed is selected again, which makes four. The followed one isn't counted before
  // the import starts.
  expect(mended).toMatchObject({ selectedCount: 4, items: [{}, { status: 'Valid', errorCode: null }, {}, {}, {}] });

  await app.POST('/api/podcasts/import/opml/{id}/confirm', { params: { path } });
  await app.advance(5000);
  expect(getStates(await read())).toEqual([
    'CompletedWithErrors',
    ...['Imported', 'Imported', 'Imported', 'AlreadyFollowing', 'Failed'],
  ]);
  // This handles just the one failed feed. The three imported before keep their state, so four
  // have succeeded at the end.
  await app.POST('/api/podcasts/import/opml/{id}/retry', { params: { path } });
  await app.advance(5000);
  expect(await read()).toMatchObject({ status: 'Completed', succeededCount: 4, alreadyFollowingCount: 1 });

  const query = { type: 'Private', sort: 'Follow', name: null, page: 0, pageSize: 20 } as const;
  const { data: followed } = await app.GET('/api/user/podcasts/inf', { params: { query } });
  // "Workshop" is private although nobody asked for it, because its address contains "/members/".
  // "Family Tape" isn't among the addresses of this import.
  expect(followed!.map(({ Podcast }) => Podcast.Name)).toEqual(['Workshop', 'Family Tape']);
});

test('what the listener changes while feeds are checked stays', async () => {
  const app = await enter('opml changes');
  const { data: started } = await app.POST('/api/podcasts/import/opml', { body: { entries } });
  const [first, second, third] = started!.items.map(({ id }) => id);
  // The clock hasn't moved yet, so these choices arrive before any feed has its result. The check
  // may still clear a selection, as it does for the invalid second feed, but it keeps the other
  // choices.
  const { data: changed } = await app.PUT('/api/podcasts/import/opml/{id}/items', {
    params: { path: { id: started!.id } },
    body: {
      updates: [
        { id: first!, selected: false },
        { id: second!, notificationEnabled: true },
        { id: third!, requestedVisibility: 'Private' },
      ],
    },
  });
  expect(changed!.status).toBe('Validating');
  await app.advance(5000);
  const { data: ready } = await app.GET('/api/podcasts/import/opml/active');
  expect(ready!.items.slice(0, 3)).toMatchObject([
    { status: 'Valid', selected: false },
    { status: 'Invalid', selected: false, notificationEnabled: true },
    { status: 'Valid', selected: true, requestedVisibility: 'Private' },
  ]);
});
