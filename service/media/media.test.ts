import { openService } from '../test/openService';

const enter = openService();
const LENGTH = 20 * 12_000 * 2 + 44;

test('each part of a recording equals the same part of the whole file', async () => {
  const app = await enter('media');
  const read = async (range?: string) => {
    const reply = await app.send('GET', '/media/episodes/1101/30-50.m4a', undefined, range ? { range } : {});
    return { reply, bytes: Buffer.from(await reply.arrayBuffer()) };
  };
  const whole = await read();
  expect([whole.reply.status, whole.bytes.length]).toEqual([200, LENGTH]);

  for (const [range, start, end] of [
    ['bytes=0-9', 0, 10],
    ['bytes=41-300001', 41, 300_002],
    ['bytes=400001-', 400_001, LENGTH],
    ['bytes=-500', LENGTH - 500, LENGTH],
  ] as const) {
    const part = await read(range);
    expect(part.reply.headers.get('content-range')).toBe(`bytes ${start}-${end - 1}/${LENGTH}`);
    expect(part.bytes.equals(whole.bytes.subarray(start, end))).toBe(true);
  }
  expect((await read(`bytes=${LENGTH}-`)).reply.status).toBe(416);
});

test('if an episode has inserted ads, its reference is shorter than its recording', async () => {
  const app = await enter('reference');
  const read = (episode: string) =>
    app.GET('/api/audio/samples-v2', { params: { query: { id: episode, v: 'v1' } }, parseAs: 'blob' });
  expect((await read('ep-1101')).response.status).toBe(404);
  const reference = Buffer.from(await (await read('ep-1103')).data!.arrayBuffer());
  expect(reference.toString('latin1', 0, 2)).toBe('v1');
  expect(reference.length).toBe(16 + 2 * 10 * reference.readFloatLE(6));
  const playing = await app.send('HEAD', '/media/episodes/1103.mp3');
  expect(Number(playing.headers.get('content-length')) - reference.readUInt32LE(2)).toBe(30 * 12_000 * 2);
});

test('an upload address accepts one file, and only its owner can play it', async () => {
  const app = await enter('upload');
  const { data: place } = await app.GET('/api/user/upload-audios/audio', {
    params: { query: { contentType: 'audio/mp4', fileName: 'talk.m4a' } },
  });
  const put = async () => (await fetch(place!.uploadUrl, { method: 'PUT', body: 'sound' })).status;
  expect([await put(), await put()]).toEqual([200, 403]);
  const episode = {
    title: 'A talk',
    duration: '90',
    audioSize: 5,
    audioType: 'm4a',
    audioUrl: place!.storagePath,
  } as const;
  await app.POST('/api/user/upload-audios', { body: { episode } });
  const query = { path: place!.storagePath };
  const { data: address } = await app.GET('/api/audio/uploaded/url', { params: { query } });
  expect(await (await fetch(`${app.origin}${address}`)).text()).toBe('sound');
  const theo = await enter('upload', 'theo@example.com');
  expect((await theo.GET('/api/audio/uploaded/url', { params: { query } })).response.status).toBe(404);
});
