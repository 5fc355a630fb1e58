/*
 * Takes one download from the request to its final state. Requests that can't be met are refused
 * before anything is written; then the run is registered, the entry saved, and covers, texts and
 * audio are fetched one after the other. A draft carries the entry through these steps and writes
 * it after each stored cover or text, while the audio step writes the entry itself. Failures are
 * collected until the end, but a deletion, a pause or a change of account ends the run early.
 */
import type { LanguageValue } from '@/core/client/records/common';
import type { EpisodeRecord } from '@/core/client/records/episodes';
import { i18n } from '@/locales/i18n';
import { ignoreScopeEnd } from '@/core/scope';
import { readEpisodePlace } from '@/playback/places/episodePlace';
import { downloadEpisodeAudio } from './audio/audioDownload';
import { downloadCovers } from './downloadCovers';
import {
  DownloadDeleted,
  refuseDeleted,
  saveEntry,
  type DownloadContext,
  type DownloadRun,
  type ItemPosition,
} from './downloadContext';
import { DownloadFailure, getErrorMessage } from './downloadFailure';
import { downloadTranscript, downloadTranslation } from './downloadTexts';
import { isStored } from './offlineFiles';
import { deleteUnusedFiles } from './store/fileOwners';
import { getOfflineEpisode } from './store/offlineEpisodes';
import type { DownloadProgress, DownloadSelection, OfflineEpisode } from './offlineRecords';
import { findStoredAudio } from './storedAudio';

export type DownloadRequest = {
  episode: EpisodeRecord;
  selection: DownloadSelection;
  /** From the reply with the episode's detail. */
  transcriptToken: string | null;
};

/**
 * Fetches what was chosen and isn't stored yet. A failure doesn't stop the other items; the first one rejects at the
 * end.
 */
export async function downloadEpisode(
  context: DownloadContext,
  request: DownloadRequest,
): Promise<'complete' | 'paused'> {
  const { episode } = request;
  const userId = context.getUserId();
  if (!userId) throw new DownloadFailure('downloads.errors.signIn');
  refuseUnavailable(request);
  const stored = withoutLostFiles(await getOfflineEpisode(context.database, userId, episode.Id));
  // With a text in store, translations may be chosen alone, and `Transcribed` no longer matters.
  if (!stored?.textPath) refuseWithoutText(request);

  readEpisodePlace(episode.Id).catch(ignoreScopeEnd); // so that the download goes on there without network, too
  const run: DownloadRun = { userId, episodeId: episode.Id, isDeleted: false };
  // From here `isUnderWay` finds this run. The `finally` below must remove it however the download
  // ends, or the episode would seem busy until the app restarts.
  context.runs.add(run);
  try {
    return await runDownload(context, run, request, stored);
  } catch (error) {
    // The deletion was wanted, so it counts as an end and not as a failure, and no failed state is
    // shown.
    if (error instanceof DownloadDeleted) {
      await deleteUnusedFiles(context.database, [{ episodeId: episode.Id, paths: [] }]); // files that were stored after the deletion
      return 'complete';
    }
    context.setDownloadState(run, { state: 'failed', progress: null, error: getErrorMessage(error) });
    throw error;
  } finally {
    context.runs.delete(run);
  }
}

/** Files that are gone count as not stored, and are fetched again. The audio is checked later, by its digest. */
function withoutLostFiles(entry: OfflineEpisode | null): OfflineEpisode | null {
  if (!entry) return null;
  const keep = (path: string | null) => (isStored(path) ? path : null);
  return {
    ...entry,
    textPath: keep(entry.textPath),
    translations: Object.fromEntries(Object.entries(entry.translations).filter(([, path]) => isStored(path))),
    podcastCoverPath: keep(entry.podcastCoverPath),
    episodeCoverPath: keep(entry.episodeCoverPath),
  };
}

function refuseUnavailable({ episode, selection: { audio, text, translations } }: DownloadRequest): void {
  if (!audio && !text && translations.length === 0) throw new DownloadFailure('downloads.errors.chooseItem');
  if (audio && episode.LinkType?.toLowerCase() === 'youtube')
    throw new Error(i18n.t('downloads.youtubeAudioUnavailable'));
}

function refuseWithoutText({ episode, selection: { text, translations } }: DownloadRequest): void {
  if (translations.length > 0 && !text) throw new Error(i18n.t('downloads.translationRequiresText'));
  if (text && !episode.Transcribed) throw new Error(i18n.t('downloads.textUnavailable'));
}

/** Fetched in this order: the listener can read the text while the audio is still loading. */
type Item = TextItem | { asset: 'audio' };
type TextItem = { asset: 'text' } | { asset: 'translation'; language: LanguageValue };

async function runDownload(
  context: DownloadContext,
  run: DownloadRun,
  request: DownloadRequest,
  stored: OfflineEpisode | null,
): Promise<'complete' | 'paused'> {
  const { episode, selection } = request;
  // What is stored already is kept, but the episode's record is replaced by the one in the request
  // and an old error is cleared.
  const entry = { ...(stored ?? createEntry(run, episode)), episode, error: null, state: 'downloading' as const };
  // Lost or damaged audio is set to null, which puts it on the list of missing items below.
  if (selection.audio && !(await findStoredAudio(entry.audio))) entry.audio = null;
  const draft = openDraft(context, run, entry);
  const items = listMissingItems(selection, entry);

  // Saved before the first request, so that a run cut short leaves an entry in state
  // `downloading`. The next start finds it and reports the interruption.
  await draft.save({});
  draft.show({ asset: 'cover' });
  await draft.save(await downloadCovers(episode, entry));

  const failures: unknown[] = [];
  for (const [index, item] of items.entries()) {
    const position = { itemIndex: index + 1, itemCount: items.length };
    try {
      if (item.asset !== 'audio') {
        await addText(context, draft, request, { ...item, ...position });
        continue;
      }
      const outcome = await downloadEpisodeAudio(context, run, episode, position);
      refuseDeleted(run);
      // Neither a cancelled nor a paused download reaches the final save, which would mark the
      // entry as ready or failed.
      if (outcome === 'cancelled') return 'complete';
      if (outcome === 'paused') {
        await context.refresh([episode.Id]);
        return 'paused';
      }
      // The audio step has written the entry in the database. Without reading it again, the next
      // save of the draft would put back the old one, without audio.
      draft.entry = (await getOfflineEpisode(context.database, run.userId, run.episodeId)) ?? draft.entry;
    } catch (error) {
      // `DownloadDeleted` from the steps above lands here too. It has to leave the loop, and must
      // not be collected as one failed item.
      refuseDeleted(run);
      failures.push(error);
    }
    // What is left would be requested by the next account. This one is told later that the download was interrupted.
    if (context.getUserId() !== run.userId) return 'complete';
  }

  draft.show({ asset: 'saving' });
  const { audio, textPath, translations } = draft.entry;
  // One failure is enough for the state `failed`, but files stored in this run stay in the entry,
  // and the next attempt skips them.
  const isReady = failures.length === 0 && Boolean(audio || textPath || Object.keys(translations).length);
  const error = isReady ? null : getErrorMessage(failures[0]);
  await draft.save({ state: isReady ? 'ready' : 'failed', error });
  context.setDownloadState(run, isReady ? null : { state: 'failed', progress: null, error });
  // Thrown only after the save, so that the entry already holds the error when the caller hears of
  // it.
  if (failures.length > 0) throw failures[0];
  return 'complete';
}

function listMissingItems({ audio, text, translations }: DownloadSelection, stored: OfflineEpisode): Item[] {
  // With Korean stored, the choice Korean, Korean, Czech leaves only Czech.
  const languages = [...new Set(translations)].filter((language) => !stored.translations[language]);
  return [
    ...(text && !stored.textPath ? [{ asset: 'text' as const }] : []),
    ...languages.map((language) => ({ asset: 'translation' as const, language })),
    ...(audio && !stored.audio ? [{ asset: 'audio' as const }] : []),
  ];
}

/**
 * `save` replaces `entry` with a new object, so read `draft.entry` anew after each save and don't
 * hold on to an earlier one.
 */
type Draft = {
  entry: OfflineEpisode;
  save: (changes: Partial<OfflineEpisode>) => Promise<void>;
  show: (progress: Pick<DownloadProgress, 'asset'> & Partial<DownloadProgress>) => void;
};

/** The entry while it is filled: each file is recorded, and shown, as soon as it is stored. */
const openDraft = (context: DownloadContext, run: DownloadRun, entry: OfflineEpisode): Draft => ({
  entry,
  // Relies on `this`, so it must be called as `draft.save(...)`; taken off the object, it would
  // lose the entry.
  async save(changes) {
    this.entry = { ...this.entry, ...changes, updatedAt: Date.now() };
    await saveEntry(context, run, this.entry);
    await context.refresh([run.episodeId]);
  },
  show(progress) {
    // Sizes start at 0 and are overridden by those passed in.
    const shown = { bytesWritten: 0, totalBytes: 0, ...progress };
    context.setDownloadState(run, { state: 'downloading', progress: shown, error: null });
  },
});

async function addText(
  { apiClient }: DownloadContext,
  draft: Draft,
  { episode, transcriptToken }: DownloadRequest,
  item: ItemPosition & TextItem,
): Promise<void> {
  if (item.asset === 'translation' && !draft.entry.textPath) return; // a translation is only shown beside its text
  draft.show(item);
  const { path, size } = await (item.asset === 'text'
    ? downloadTranscript(apiClient, episode.Id, transcriptToken)
    : downloadTranslation(apiClient, episode.Id, item.language));
  const { translations } = draft.entry;
  // `save` replaces whole fields, so the earlier translations must be copied in or they would be
  // lost from the entry.
  await draft.save(
    item.asset === 'text' ? { textPath: path } : { translations: { ...translations, [item.language]: path } },
  );
  // Shows the item as full: a text of 4200 bytes gives 4200 of 4200.
  draft.show({ ...item, bytesWritten: size, totalBytes: size });
}

/**
 * Used only when the account has no entry for the episode. A later download keeps the stored
 * `createdAt`.
 */
const createEntry = ({ userId }: DownloadRun, episode: EpisodeRecord): OfflineEpisode => ({
  userId,
  episode,
  audio: null,
  textPath: null,
  translations: {},
  podcastCoverPath: null,
  episodeCoverPath: null,
  state: 'downloading',
  error: null,
  createdAt: Date.now(),
  updatedAt: Date.now(),
});
