import { readFile } from 'node:fs/promises';
import { join } from 'node:path';
import { getSeconds } from '../content/episodeText';
import { getCover } from '../covers/covers';
import { SAMPLE_RATE } from '../files/soundscape';
import { createWavFile } from '../files/wavFile';
import { notFound, type Pages } from '../http/pages';
import { fileOf } from '../http/replies';
import type { World } from '../world/world';
import { getRecording } from './referenceSample';

const LONGEST_SECTION = 600;
let clipVideo: Promise<Buffer> | undefined;

function playEpisode(world: World, seq: number) {
  const record = world.catalogue.findBySeq(seq)?.record;
  if (!record) return notFound;
  const { sound, seconds } = getRecording(seq, getSeconds(record));
  return createWavFile(sound, seconds);
}

/** Covers and recordings, generated on request. */
export const mediaPages: Pages = {
  'get /media/covers/': ({ url }) => getCover(url.pathname.split('/').at(-1)!.replace('.png', '')),
  'get /media/episodes/': ({ world, url }) => {
    const [, seq, from, to] = /^\/media\/episodes\/(\d+)(?:\/(\d+)-(\d+))?\.\w+$/.exec(url.pathname) ?? [];
    if (!seq) return notFound;
    if (!from) return playEpisode(world, Number(seq));
    const { sound } = getRecording(Number(seq), LONGEST_SECTION);
    const first = Number(from) * SAMPLE_RATE;
    const length = Math.min(LONGEST_SECTION, Math.max(1, Number(to) - Number(from)));
    return createWavFile((sample) => sound(first + sample), length);
  },
  /** A host that refuses some callers. */
  'get /media/refused/': () => ({ status: 403, text: 'Your app is not welcome here.' }),
  'get /media/clips/harbour.mp4': async () => {
    clipVideo ??= readFile(join(__dirname, 'harbour.mp4'));
    return fileOf('video/mp4', await clipVideo);
  },
  'get /media/uploads/': ({ world, url }) => {
    const upload = world.uploads.get(decodeURIComponent(url.pathname.slice('/media/uploads/'.length)));
    return upload ? fileOf(upload.type, upload.bytes) : notFound;
  },
  'put /uploads/': ({ world, url, body, contentType }) => {
    const key = url.pathname.split('/').at(-1)!;
    const target = world.uploadKeys.get(key);
    if (!target) return { status: 403, text: 'This address was used already.' };
    world.uploadKeys.delete(key);
    world.uploads.set(target.storagePath, { type: contentType || target.type, bytes: body });
    return { text: '' };
  },
  'get /p/audio': ({ world, url }) => playEpisode(world, Number(url.searchParams.get('seq'))),
};
