/*
 * Tests the upload against a simulated phone and service whose every answer is held back until the
 * test releases it. `openWorld` keeps the open answers in `waits` and the effects in sets and
 * lists: local copies, stored files and episodes. The first tests walk through fixed stories, and
 * the last one takes random steps and compares the state after each with the listener's last
 * choice. At the end, a stored file must belong to an episode and no copy may be left.
 */
import type { UploadEpisode } from '@/core/client/records/imports';
import { createAudioUpload, type UploadServices } from './audioUpload';
import type { PickedFile } from '../localFiles';

/**
 * 'done' acts and answers, 'refused' does not act and says so, and 'lost' acts but reports an
 * error.
 */
type Answer = 'done' | 'refused' | 'lost';
type Wait = { name: string; end: (answer: Answer) => void };

/**
 * Promise callbacks run before `setImmediate`, so after this the upload has gone on as far as it
 * can without another answer.
 */
const settle = () => new Promise((resolve) => setImmediate(resolve));
const details = { title: 'Talk', description: ' ', keywords: 'ice, lake', speakers: '' };
/**
 * One shared object, because `isAnswerLost` tells a refusal from a lost answer by identity.
 */
const REFUSAL = new Error('refused');

/** A phone and a service. Every wait stays open until the test ends it, in any order. */
function openWorld() {
  const waits: Wait[] = [];
  const copies = new Set<string>();
  const stored = new Set<string>();
  const episodes: string[] = [];
  const requests: UploadEpisode[] = [];
  // Numbers both the picked copies and the storage paths, so no two of them are alike.
  let count = 0;
  let picked: PickedFile | null = null;

  /** A lost answer: the service has done its part, but nobody hears of it. */
  const wait = <Result>(name: string, act: () => Result) =>
    new Promise<Result>((resolve, reject) => {
      const own: Wait = {
        name,
        end(answer) {
          // Taken off the list before it is settled, so an answer cannot be given twice.
          waits.splice(waits.indexOf(own), 1);
          if (answer === 'refused') return reject(REFUSAL);
          // The effect happens here and not when the request was made. A refusal has already
          // returned, so it leaves no trace.
          const result = act();
          if (answer === 'done') resolve(result);
          else reject(new Error('No answer'));
        },
      };
      waits.push(own);
    });

  const services: UploadServices = {
    pickFile: () => wait('pick', () => picked),
    readDuration: () => wait('duration', () => 75.6),
    discardCopy: (uri) => void copies.delete(uri),
    requestTarget: () => wait('target', () => ({ uploadUrl: 'signed', storagePath: `users/1/${++count}` })),
    sendFile(file, _address, onProgress) {
      // Reads the number that the target request has just set, so nothing may raise the count
      // between the two calls.
      const path = `users/1/${count}`;
      let isAllSent = false;
      // A placeholder until the promise below is built. Its executor runs at once, so the real
      // function is in place before `sendFile` returns.
      let cancel = () => {};
      const cancelled = new Promise<never>((_, reject) => {
        cancel = () => reject(new Error('Upload was cancelled'));
      });
      // The check runs when the answer is released. Its error is thrown into the test itself, so a
      // copy deleted too early fails the test instead of looking like a failed upload.
      const answer = wait('send', () => {
        if (!copies.has(file.uri)) throw new Error('The file was deleted while it was sent');
        stored.add(path);
        return { status: 200 };
      });
      // `wait` has added its entry synchronously, so the last one is that of this sending.
      const own = waits.at(-1)!;
      // A separate entry, so that the last byte can be reported before the answer comes. It stays
      // open after a cancel, which also tests reports that arrive too late.
      waits.push({
        name: 'progress',
        // `this` is the entry in the list, so `end` must be called as a method of it.
        end() {
          waits.splice(waits.indexOf(this), 1);
          isAllSent = true;
          onProgress(file.size, file.size);
        },
      });
      return {
        // What was sent completely is stored, even if the sender has gone.
        cancel() {
          // Before everything is sent, a cancel removes the open answer, and nothing gets stored.
          // Afterwards the answer stays in the list and can still store the file, which the upload
          // must then remove.
          if (!isAllSent) waits.splice(waits.indexOf(own), 1);
          cancel();
        },
        result: Promise.race([answer, cancelled]),
      };
    },
    // Tries again after each failure, so a removal ends only with a 'done'.
    removeStored: (path) => wait('remove', () => void stored.delete(path)).catch(() => services.removeStored(path)),
    saveEpisode(episode) {
      // Noted when the request is made, so refused and lost saves are listed, too.
      requests.push(episode);
      return wait('save', () => void episodes.push(episode.audioUrl));
    },
    isSaved: (path) => wait('look up', () => episodes.includes(path)),
    isAnswerLost: (error) => error !== REFUSAL,
  };

  const upload = createAudioUpload(services);
  return {
    upload,
    waits,
    copies,
    stored,
    episodes,
    requests,
    // Starts a pick, then sets what it finds, and releases it. The order works because `picked` is
    // read when the wait ends. The copy is made later, on demand, and a file that already has its
    // copy opens no second wait.
    async pick(name: string, size = 5_242_880) {
      const uri = `file:///cache/${++count}/${name}`;
      void upload.pickFile();
      const copy = async () => void (copies.has(uri) || (await wait('copy', () => void copies.add(uri))));
      picked = { copy, name, size, uri };
      await this.end('pick');
    },
    async end(name: string, answer: Answer = 'done') {
      // Takes the oldest open wait of that name and throws if there is none, so each call also
      // proves that the upload has reached this request.
      waits.find((open) => open.name === name)!.end(answer);
      await settle();
    },
    async endAll() {
      // An answer may lead to new requests, so the list is read again on each turn and not walked
      // through once.
      while (waits.length > 0) {
        waits[0]!.end('done');
        await settle();
      }
    },
  };
}

test('a recording is read, sent and saved', async () => {
  const world = openWorld();
  const { upload } = world;
  await world.pick('Talk.MP3');
  expect(upload.getState().step).toBe('metadata');
  await world.end('copy');
  await world.end('duration');
  await world.end('target');
  expect(upload.getState()).toMatchObject({ step: 'uploading', progress: 0 });
  await world.end('progress');
  expect(upload.getState()).toMatchObject({ progress: 1 });
  await world.end('send');
  expect(upload.getState()).toMatchObject({ step: 'uploaded', stored: { duration: 75.6 } });
  expect(world.copies.size).toBe(0);

  // A blank title is turned down without a request: the list below holds the one that follows.
  expect(await upload.finalize({ ...details, title: ' ' })).toBe(false);
  const saving = upload.finalize(details);
  await world.end('save');
  expect(await saving).toBe(true);
  expect(upload.getState().step).toBe('empty');
  expect([...world.stored]).toEqual(world.episodes);
  // The request is tidied: 'Talk.MP3' gives the type 'mp3', 75.6 seconds become '75', and the
  // blank description and speakers are missing.
  expect(world.requests).toEqual([
    {
      audioSize: 5_242_880,
      audioType: 'mp3',
      audioUrl: world.episodes[0],
      duration: '75',
      keywords: 'ice, lake',
      title: 'Talk',
    },
  ]);
});

test('a save without an answer is not repeated if there is an episode, and its file stays', async () => {
  const world = openWorld();
  const { upload } = world;
  // Leads to the uncertain state: the episode exists, but both the save and the look-up that
  // should confirm it went without an answer.
  const reachEnd = async () => {
    await world.pick('Talk.mp3');
    for (const step of ['copy', 'duration', 'target', 'send']) await world.end(step);
    const saving = upload.finalize(details);
    // The expectation is attached before the failure happens, so that the rejection does not count
    // as unhandled.
    const failure = expect(saving).rejects.toThrow('No answer');
    await world.end('save', 'lost');
    await world.end('look up', 'lost'); // the connection stays away
    await failure;
  };
  await reachEnd();
  // The second attempt begins with a look-up. It finds the episode and succeeds, so the count of
  // episodes stays at one.
  const again = upload.finalize(details);
  await world.end('look up');
  expect(await again).toBe(true);
  expect(world.episodes).toHaveLength(1);

  // The same state again, but now the listener cancels. The file must stay, because an episode
  // uses it.
  await reachEnd();
  upload.clearUpload();
  await world.endAll();
  expect([...world.stored]).toEqual(world.episodes);
});

test('a picker that fails leaves the file that is there', async () => {
  const world = openWorld();
  await world.pick('Talk.mp3');
  const { file } = world.upload.getState();
  const picking = expect(world.upload.pickFile()).rejects.toBe(REFUSAL);
  await world.end('pick', 'refused');
  await picking;
  expect(world.upload.getState().file).toBe(file);
});

/** The same numbers for the same seed, so that a failed walk can be repeated. */
function createRandom(seed: number) {
  let state = seed;
  return (below: number) => {
    // `| 0` keeps the state within 32 bits, and `>>> 0` below makes the result non-negative, so
    // the remainder lies between 0 and `below - 1`.
    state = (state + 0x6d2b79f5) | 0;
    const mixed = Math.imul(state ^ (state >>> 15), state | 1);
    return ((mixed ^ (mixed >>> 14)) >>> 0) % below;
  };
}

test('whatever the listener does at any moment, no file is left behind and the last choice is shown', async () => {
  const reached = new Set<string>();
  for (let seed = 1; seed <= 300; seed++) {
    const world = openWorld();
    const { upload, waits } = world;
    const random = createRandom(seed);
    const steps: string[] = [];
    let lastChoice: string | null = null;

    for (let count = 0; count < 60; count++) {
      // Out of 20 values, 0 picks, 1 cancels, 2 retries, 3 to 6 save, and the rest release an
      // answer. A 7 cancels instead while a save is open, so that this rare pair comes up more
      // often. A 0 during an open pick or save falls through to the save branch.
      const step = random(20);
      const { step: before } = upload.getState();
      if (step === 0 && !waits.some(({ name }) => name === 'pick' || name === 'save')) {
        const name = `${seed}-${count}.${random(5) === 0 ? 'txt' : 'wav'}`;
        steps.push(`pick ${name}`);
        await world.pick(name);
        // A text file is refused, so afterwards no file may be shown, not even the one before it.
        lastChoice = name.endsWith('wav') ? name : null;
      } else if (step === 1 || (step === 7 && waits.some(({ name }) => name === 'save'))) {
        steps.push('cancel');
        upload.clearUpload();
        lastChoice = null;
      } else if (step === 2) {
        steps.push('retry');
        upload.retry();
      } else if (step < 7) {
        steps.push('save');
        // A failed save leaves the file in place, so the expected choice changes on success alone.
        // The walk does not wait for the save, whose answers are steps of their own.
        upload.finalize(details).then(
          (isSaved) => {
            if (isSaved) lastChoice = null;
          },
          () => {},
        );
      } else if (waits.length > 0) {
        const open = waits[random(waits.length)]!;
        const answer = (['done', 'done', 'done', 'refused', 'lost'] as const)[random(5)]!;
        steps.push(`${open.name} ${answer}`);
        reached.add(`${before}: ${open.name} ${answer}`);
        open.end(answer);
      }
      await settle();
      // The seed and the steps stand on both sides, so they cannot cause a difference but are
      // printed with a failure.
      expect({ seed, steps, file: upload.getState().file?.name ?? null }).toEqual({ seed, steps, file: lastChoice });
    }

    // Cancel first, then release what is open, and then wait for the clean-up. If `settle` came
    // earlier, it would wait for answers that nobody gives.
    upload.clearUpload();
    await world.endAll();
    await upload.settle();
    // Without duplicates, so the last comparison below fails if one recording was saved twice.
    const saved = [...new Set(world.episodes)].sort();
    expect({ seed, steps, stored: [...world.stored].sort() }).toEqual({ seed, steps, stored: saved });
    expect({ seed, steps, copies: [...world.copies] }).toEqual({ seed, steps, copies: [] });
    expect({ seed, steps, episodes: [...world.episodes].sort() }).toEqual({ seed, steps, episodes: saved });
  }
  // The walks must have reached these rare cases.
  expect([...reached]).toEqual(
    expect.arrayContaining(['uploaded: save lost', 'uploading: send lost', 'empty: send done', 'empty: save refused']),
  );
});
