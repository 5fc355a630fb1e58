import { openService } from '../test/openService';

const enter = openService();
type App = Awaited<ReturnType<typeof enter>>;

const readStates = async (app: App, episodeId: string) => {
  const { data } = await app.GET('/api/no-auth/episodes/{episodeId}/detail', { params: { path: { episodeId } } });
  return data!.result!.states;
};
const process = async (app: App, episodeId: string) =>
  (await app.POST('/api/user/episodes/{episodeId}/process', { params: { path: { episodeId } } })).data;

test('a run goes through its phases, then clips and exports that waited for it continue', async () => {
  const app = await enter('processing');
  const clip = { episodeId: 'ep-1104', point: 30, waitForEpisode: true, requestId: 'one request' };
  const created = await app.POST('/api/user/clips', { body: clip });
  const repeated = await app.POST('/api/user/clips', { body: clip });
  expect(repeated.data).toEqual(created.data);
  const options = { target: 'reader', mindmap: false, mixOutlines: false, shownotes: false, location: 'new' } as const;
  const { data: sent } = await app.POST('/api/user/episode-export-tasks', {
    body: { input: { episodeId: 'ep-1104', mode: 'process', options, requestId: 'another' } },
  });
  expect(sent?.result?.process).toEqual({ status: 'waiting' });

  expect((await readStates(app, 'ep-1104')).extra.transStatus).toBe('waiting');
  await app.advance(8000);
  expect((await readStates(app, 'ep-1104')).extra).toMatchObject({ transStatus: 'transcribing' });
  await app.advance(12_000);
  expect(await readStates(app, '1104')).toMatchObject({ state: 'ok', extra: { transcriptToken: 'tt-1104' } });

  await app.advance(6000);
  const path = { id: created.data!.result!.clipId };
  const { data: done } = await app.GET('/api/user/clips/{id}', { params: { path } });
  expect(done).toMatchObject({
    status: 'done',
    waitingForEpisode: false,
    content: expect.stringContaining('Reading the Wind'),
  });
  const { data: task } = await app.GET('/api/user/episode-export-tasks/{taskId}', {
    params: { path: { taskId: sent!.result!.task.id } },
  });
  expect(task?.status).toBe('Succeeded');
});

test('the first run of an episode can fail, and its retry succeeds', async () => {
  const app = await enter('failing run');
  await process(app, 'ep-1105');
  await app.advance(20_000);
  expect((await readStates(app, 'ep-1105')).extra).toMatchObject({ transStatus: 'failed', transProgress: 40 });
  await process(app, 'ep-1105');
  await app.advance(20_000);
  expect((await readStates(app, 'ep-1105')).state).toBe('ok');
});

test('a refusal includes its reason', async () => {
  const app = await enter('refused runs');
  expect(await process(app, 'ep-1108')).toMatchObject({
    errorCode: 'processing-rate-limited',
    result: { expireAt: expect.any(Number) },
  });
  expect(await process(app, 'ep-1110')).toMatchObject({ success: false, errorCode: 'private' });
  const { data: list } = await app.POST('/api/user/lists/{id}/episodes/process', { params: { path: { id: 21 } } });
  expect(list?.result).toMatchObject({
    startedCount: 2,
    stoppedReason: 'processing-rate-limited',
    skippedMissingCount: 1,
  });
});
