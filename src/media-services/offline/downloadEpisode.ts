import type { LanguageValue } from '@/core/client/records/common';
import type { EpisodeRecord } from '@/core/client/records/episodes';
import { i18n } from '@/locales/i18n';
import { downloadEpisodeAudio } from './audioDownload';
import { downloadCovers } from './downloadCovers';
import { DownloadDeleted, refuseDeleted, saveEntry, type DownloadContext, type DownloadRun } from './downloadContext';
import { DownloadFailure, getErrorMessage } from './downloadFailure';
import { downloadTranscript, downloadTranslation, type StoredText } from './downloadTexts';
import { excludeOfflineStorageFromBackup } from './excludeOfflineStorageFromBackup';
import { deleteUnusedFiles } from './fileOwners';
import { getOfflineEpisode } from './offlineEpisodes';
import type { DownloadProgress, DownloadSelection, OfflineEpisode } from './offlineRecords';
import { findStoredAudio } from './storedAudio';

export type DownloadRequest = {
  episode: EpisodeRecord;
  selection: DownloadSelection;
  /** As the episode's detail gives it. */
  transcriptToken: string | null;
};

/** Fetches what was chosen and isn't stored yet. Rejects with the first failure, after everything else was tried. */
export async function downloadEpisode(
  context: DownloadContext,
  request: DownloadRequest,
): Promise<'complete' | 'paused'> {
  const { episode } = request;
  const userId = context.getUserId();
  if (!userId) throw new DownloadFailure('downloads.errors.signIn');
  refuseUnavailable(request);
  const stored = await getOfflineEpisode(context.database, userId, episode.Id);
  if (!stored?.textPath) refuseWithoutText(request);

  const run: DownloadRun = { userId, episodeId: episode.Id, isDeleted: false };
  context.runs.add(run);
  try {
    return await runDownload(context, run, request, stored);
  } catch (error) {
    if (error instanceof DownloadDeleted) {
      await deleteUnusedFiles(context.database, episode.Id); // files that came after the deletion
      return 'complete';
    }
    context.setDownloadState(run, { state: 'failed', progress: null, error: getErrorMessage(error) });
    throw error;
  } finally {
    context.runs.delete(run);
  }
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

async function runDownload(
  context: DownloadContext,
  run: DownloadRun,
  { episode, selection, transcriptToken }: DownloadRequest,
  stored: OfflineEpisode | null,
): Promise<'complete' | 'paused'> {
  await excludeOfflineStorageFromBackup();
  let entry: OfflineEpisode = { ...(stored ?? createEntry(run, episode)), episode, error: null, state: 'downloading' };
  if (selection.audio && !(await findStoredAudio(entry.audio))) entry.audio = null;

  const wantsText = selection.text && !entry.textPath;
  const wantsAudio = selection.audio && !entry.audio;
  const languages = [...new Set(selection.translations)].filter((language) => !entry.translations[language]);
  const position = { itemIndex: 0, itemCount: Number(wantsText) + languages.length + Number(wantsAudio) };
  const failures: unknown[] = [];

  const save = async (changes: Partial<OfflineEpisode>) => {
    entry = { ...entry, ...changes, updatedAt: Date.now() };
    await saveEntry(context, run, entry);
  };
  const show = (progress: Pick<DownloadProgress, 'asset'> & Partial<DownloadProgress>) =>
    context.setDownloadState(run, {
      state: 'downloading',
      progress: { bytesWritten: 0, totalBytes: 0, ...progress },
      error: null,
    });
  const remember = (error: unknown) => {
    refuseDeleted(run);
    failures.push(error);
  };
  const addText = async (
    item: { asset: 'text' | 'translation'; language?: LanguageValue },
    fetchText: () => Promise<StoredText>,
    toEntry: (path: string) => Partial<OfflineEpisode>,
  ) => {
    show({ ...item, ...position });
    try {
      const { path, size } = await fetchText();
      await save(toEntry(path));
      show({ ...item, ...position, bytesWritten: size, totalBytes: size });
    } catch (error) {
      remember(error);
    }
  };

  await save({});
  show({ asset: 'cover' });
  await context.refresh();
  const covers = await downloadCovers(episode).catch(() => null);
  await save({
    podcastCoverPath: covers?.podcastCoverPath ?? entry.podcastCoverPath,
    episodeCoverPath: covers?.episodeCoverPath ?? entry.episodeCoverPath,
  });

  if (wantsText) {
    position.itemIndex++;
    await addText(
      { asset: 'text' },
      () => downloadTranscript(context.apiClient, episode.Id, transcriptToken),
      (textPath) => ({ textPath }),
    );
  }
  for (const language of languages) {
    position.itemIndex++;
    if (!entry.textPath) continue; // a translation is read beside the text
    await addText(
      { asset: 'translation', language },
      () => downloadTranslation(context.apiClient, episode.Id, language),
      (path) => ({ translations: { ...entry.translations, [language]: path } }),
    );
  }
  if (wantsAudio) {
    position.itemIndex++;
    try {
      const outcome = await downloadEpisodeAudio(context, run, episode, { ...position });
      refuseDeleted(run);
      if (outcome === 'cancelled') return 'complete';
      if (outcome === 'paused') {
        await context.refresh();
        return 'paused';
      }
      entry = (await getOfflineEpisode(context.database, run.userId, run.episodeId)) ?? entry;
    } catch (error) {
      remember(error);
    }
  }

  show({ asset: 'saving' });
  const hasContent = entry.audio !== null || entry.textPath !== null || Object.keys(entry.translations).length > 0;
  const isReady = failures.length === 0 && hasContent;
  const error = isReady ? null : getErrorMessage(failures[0]);
  await save({ state: isReady ? 'ready' : 'failed', error });
  context.setDownloadState(run, isReady ? null : { state: 'failed', progress: null, error });
  await context.refresh();
  if (failures.length > 0) throw failures[0];
  return 'complete';
}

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
