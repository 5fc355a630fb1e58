import { createStore } from 'zustand/vanilla';
import type { UploadEpisode } from '@/core/client/records/imports';
import type { PickedFile } from '../localFiles';
import { getUploadErrorKey, prepareUploadAudioFile, type UploadAudioFile, type UploadErrorKey } from './uploadFile';
import type { LocalUploadTask } from './uploadLocalFile';

export type AudioUploadState =
  | { step: 'empty'; file: null }
  /** Its duration is being read. */
  | { step: 'metadata'; file: UploadAudioFile }
  | { step: 'uploading'; file: UploadAudioFile; progress: number }
  | { step: 'uploaded'; file: UploadAudioFile; stored: StoredUpload; isSaving: boolean }
  /** Without a file if the picked one can't be uploaded. */
  | { step: 'failed'; file: UploadAudioFile | null; error: UploadErrorKey };

export type UploadStep = AudioUploadState['step'];

type StoredUpload = {
  storagePath: string;
  /** In seconds. */
  duration: number;
  /** A save got no answer, and nothing could be read since. The file may belong to an episode now: don't remove it. */
  mayBeSaved: boolean;
};

export type UploadDetails = { title: string; description: string; keywords: string; speakers: string };

/** A signed address that takes one file, and the place where the service then keeps it. */
type UploadAudioTarget = { uploadUrl: string; storagePath: string };

export type UploadServices = {
  /** Null if the listener has picked nothing. */
  pickFile: () => Promise<PickedFile | null>;
  readDuration: (uri: string) => Promise<number>;
  discardCopy: (uri: string) => void;
  requestTarget: (file: UploadAudioFile) => Promise<UploadAudioTarget>;
  sendFile: (
    file: UploadAudioFile,
    uploadUrl: string,
    onProgress: (bytesSent: number, totalBytes: number) => void,
  ) => LocalUploadTask;
  /** Keeps trying by itself. */
  removeStored: (storagePath: string) => Promise<void>;
  saveEpisode: (episode: UploadEpisode) => Promise<void>;
  /** Whether an episode with this file exists. */
  isSaved: (storagePath: string) => Promise<boolean>;
  /** Whether a failed save leaves open if there is an episode now. */
  isAnswerLost: (error: unknown) => boolean;
};

const EMPTY: AudioUploadState = { step: 'empty', file: null };

/**
 * One recording on its way from the phone to an episode.
 *
 * Each choice of the listener gets a `choice` object. Whatever was started for an earlier choice compares its own after
 * every wait, changes nothing more on the screen, and takes back what it has left on the phone and on the service.
 */
export function createAudioUpload(services: UploadServices) {
  const store = createStore<AudioUploadState>(() => EMPTY);
  const show = (state: AudioUploadState) => store.setState(state, true);
  const unfinished = new Set<Promise<unknown>>();
  let choice = {};
  let transfer: LocalUploadTask | null = null;
  let isPicking = false;

  const follow = <Result>(work: Promise<Result>): Promise<Result> => {
    const end = () => void unfinished.delete(work);
    unfinished.add(work);
    work.then(end, end);
    return work;
  };
  const remove = (storagePath: string) => void follow(services.removeStored(storagePath));

  /** Rejects if the picker has failed and another file is there. */
  async function pickFile(): Promise<void> {
    if (isPicking) return;
    isPicking = true;
    const before = choice;
    try {
      const picked = await services.pickFile();
      if (!picked) return;
      if (choice === before) accept(picked);
      else services.discardCopy(picked.uri);
    } catch (error) {
      if (choice !== before) return;
      // The file that is there already stays.
      if (store.getState().file) throw error;
      show({ step: 'failed', file: null, error: getUploadErrorKey(error) });
    } finally {
      isPicking = false;
    }
  }

  function accept(picked: PickedFile): void {
    clearUpload();
    try {
      void upload(prepareUploadAudioFile(picked));
    } catch (error) {
      services.discardCopy(picked.uri);
      show({ step: 'failed', file: null, error: getUploadErrorKey(error) });
    }
  }

  const upload = (file: UploadAudioFile) => follow(runAttempt(file));

  async function runAttempt(file: UploadAudioFile): Promise<void> {
    const mine = (choice = {});
    const isCurrent = () => choice === mine;
    let storagePath: string | null = null;
    let isKept = false;
    try {
      show({ step: 'metadata', file });
      await file.copy();
      if (!isCurrent()) return;
      const duration = await services.readDuration(file.uri);
      if (!isCurrent()) return;
      const target = await services.requestTarget(file);
      if (!isCurrent()) return;
      storagePath = target.storagePath;
      await sendFile(file, target.uploadUrl, isCurrent);
      if (!isCurrent()) return;
      isKept = true;
      show({ step: 'uploaded', file, isSaving: false, stored: { duration, mayBeSaved: false, storagePath } });
    } catch (error) {
      if (isCurrent()) show({ step: 'failed', file, error: getUploadErrorKey(error) });
    } finally {
      if (storagePath !== null && !isKept) remove(storagePath);
      // A failed file stays on the phone, to be tried again.
      if (isKept || !isCurrent()) services.discardCopy(file.uri);
    }
  }

  async function sendFile(file: UploadAudioFile, uploadUrl: string, isCurrent: () => boolean): Promise<void> {
    show({ step: 'uploading', file, progress: 0 });
    const task = services.sendFile(file, uploadUrl, (bytesSent, totalBytes) => {
      const progress = totalBytes > 0 ? Math.min(1, bytesSent / totalBytes) : 0;
      if (isCurrent() && transfer === task) show({ step: 'uploading', file, progress });
    });
    transfer = task;
    try {
      const { status } = await task.result;
      if (status < 200 || status > 299) throw new Error('upload-failed');
    } finally {
      if (transfer === task) transfer = null;
    }
  }

  /** Drops the current file, in whatever step it is. */
  function clearUpload(): void {
    const state = store.getState();
    choice = {};
    // Once all is sent, the service may store the file although nobody waits for its answer. So wait, then remove it.
    const isAllSent = state.step === 'uploading' && state.progress === 1;
    if (!isAllSent) transfer?.cancel();
    transfer = null;
    if (state.step === 'failed' && state.file) services.discardCopy(state.file.uri);
    if (state.step === 'uploaded' && !state.isSaving && !state.stored.mayBeSaved) remove(state.stored.storagePath);
    show(EMPTY);
  }

  /** Makes an episode of the uploaded file. Resolves with false if the listener has left it meanwhile. */
  async function finalize(details: UploadDetails): Promise<boolean> {
    const state = store.getState();
    if (state.step !== 'uploaded' || state.isSaving || details.title.trim() === '') return false;
    const { file, stored } = state;
    const mine = choice;
    show({ ...state, isSaving: true });
    try {
      // The first save may have succeeded. A second one would make a second episode.
      const isDone = stored.mayBeSaved && (await services.isSaved(stored.storagePath));
      if (!isDone) await save(createUploadEpisode(file, stored, details));
    } catch (error) {
      const mayBeSaved = stored.mayBeSaved || services.isAnswerLost(error);
      if (choice === mine) {
        show({ ...state, stored: { ...stored, mayBeSaved } });
        throw error;
      }
      if (!mayBeSaved) remove(stored.storagePath);
    }
    if (choice !== mine) return false;
    choice = {};
    show(EMPTY);
    return true;
  }

  /** If the answer is lost, looks for the episode before it is called a failure. */
  async function save(episode: UploadEpisode): Promise<void> {
    try {
      await services.saveEpisode(episode);
    } catch (error) {
      const isSaved = services.isAnswerLost(error) && (await services.isSaved(episode.audioUrl).catch(() => false));
      if (!isSaved) throw error;
    }
  }

  return {
    getState: store.getState,
    subscribe: store.subscribe,
    getInitialState: store.getInitialState,
    pickFile,
    /** Another attempt with a file that failed. */
    retry() {
      const state = store.getState();
      if (state.step === 'failed' && state.file) void upload(state.file);
    },
    clearUpload,
    finalize: (details: UploadDetails) => follow(finalize(details)),
    /** Resolves when nothing is under way any more, the removals of left files included. */
    async settle(): Promise<void> {
      while (unfinished.size > 0) await Promise.allSettled([...unfinished]);
    },
  };
}

export type AudioUpload = ReturnType<typeof createAudioUpload>;

function createUploadEpisode(
  file: UploadAudioFile,
  { duration, storagePath }: StoredUpload,
  details: UploadDetails,
): UploadEpisode {
  const [authors, description, keywords] = [details.speakers, details.description, details.keywords].map((text) =>
    text.trim(),
  );
  return {
    ...(authors && { authors }),
    ...(description && { description }),
    ...(keywords && { keywords }),
    audioSize: file.size,
    audioType: file.extension,
    audioUrl: storagePath,
    duration: String(Math.floor(duration)),
    title: details.title.trim(),
  };
}
