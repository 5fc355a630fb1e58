/*
 * Guards the sample data by asking for it through the service's own calls. It checks the number of
 * search hits, the link between a summary and its transcript, and the lengths of the paged lists.
 * The expected numbers come from the samples, so adding or removing a sample clip, question or
 * played episode changes a count here.
 */
import { openService } from '../test/openService';

const enter = openService();
const page = { page: 0, pageSize: 20 };

/** Journeys expect these counts. If you change a text, the counts must stay the same. */
test.each([
  ['tide', 25, 3],
  ['lamp', 0, 1],
  ['many', 1200, 1200],
  ['zzz', 0, 0],
])('search for "%s" finds %i episodes and %i podcasts', async (q, episodes, podcasts) => {
  const app = await enter('search');
  const params = { query: { q, page: 0, hitsPerPage: 20 } };
  const found = [
    (await app.GET('/api/search/episodes', { params })).data!,
    (await app.GET('/api/search/podcasts', { params })).data!,
  ];
  // The total covers all pages and not just the 20 hits of this one, so it can be 1200. The order
  // is that of the two requests above.
  expect(found.map(({ estimatedTotalHits }) => estimatedTotalHits)).toEqual([episodes, podcasts]);
});

test('the summary of "How Tides Keep Time" points to the right moments', async () => {
  const app = await enter('text');
  const { data } = await app.GET('/api/no-auth/episodes/{episodeId}/transcripts', {
    params: { path: { episodeId: 'ep-1101' }, query: { token: 'tt-1101', unzip: true } },
  });
  const lines = JSON.parse(data!.text) as { start: number; speaker: string; content: string }[];
  expect(lines).toHaveLength(120);
  // 130,000 milliseconds are 2:10, the form in which a highlight names its time.
  expect(lines[26]).toMatchObject({ start: 130_000, content: 'Slack water is when the harbour holds its breath.' });
  const { highlights } = JSON.parse(data!.summary) as { highlights: { time?: string; content: string }[] };
  // Highlights without a time are passed over. For the others, a line must start at exactly that
  // time and have the same words: 2:10 becomes (2 * 60 + 10) * 1000 = 130,000.
  for (const { time, content } of highlights.filter((highlight) => highlight.time)) {
    const [minutes, seconds] = time!.split(':').map(Number);
    expect(lines.find(({ start }) => start === (minutes! * 60 + seconds!) * 1000)?.content).toBe(content);
  }
});

test('the sample lists are long enough to show several pages, and the last one', async () => {
  const app = await enter('lengths');
  const podcasts = (podId: string, number: number) =>
    app.GET('/api/no-auth/podcasts/{podId}/episodes/inf', {
      params: { path: { podId }, query: { type: 'All', sort: 'Newest', name: null, page: number, pageSize: 20 } },
    });
  const count = async (reply: Promise<{ data?: unknown[] }>) => (await reply).data?.length;
  const collections = (number: number) =>
    app.GET('/api/trending/collections', { params: { query: { page: number, pageSize: 18 } } });
  // Pages count from 0, so page 1 is the second. The clips show 16 there because 36 exist, 25
  // finished ones and 11 in special states. The history shows 5 of 25 entries, the questions 3 of
  // 23. Podcast 14 has exactly 20 episodes, which covers the case of a full page followed by an
  // empty one.
  expect(
    await Promise.all([
      count(podcasts('pod-11', 2)),
      count(podcasts('pod-14', 0)),
      count(podcasts('pod-14', 1)),
      count(app.GET('/api/user/clips', { params: { query: { ...page, page: 1, episodeTitle: null } } })),
      count(app.GET('/api/user/play-history', { params: { query: { ...page, page: 1 } } })),
      count(app.GET('/api/trending/episodes', { params: { query: { page: 0, pageSize: 100 } } })),
      count(app.GET('/api/trending/latest', { params: { query: { page: 0, pageSize: 60 } } })),
      count(app.GET('/api/user/episodes/foryou')),
      count(collections(0)),
      count(collections(1)),
      count(app.GET('/api/user/ask-history/inf', { params: { query: { ...page, page: 1, keyword: null } } })),
    ]),
  ).toEqual([5, 20, 0, 16, 5, 30, 40, 9, 18, 2, 3]);
});
