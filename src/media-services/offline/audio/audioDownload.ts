/*
 * Brings an episode's audio into a partial file, lets the transfer be paused and continued, and
 * records how it ended. A new download goes through `downloadEpisodeAudio` and `executeDownload`,
 * a continued one through `resumeDownload`, and both meet in `runAudioDownloadTask`.
 * `context.active` holds the current transfer of an episode and keeps it during a pause, because
 * resuming needs that object. The account can change and the episode can be deleted during any
 * wait, which is why these are checked again between the steps.
 */
import type { File } from 'expo-file-system';
import type { ServiceClient } from '@/core/client/typedClient';
import type { EpisodeRecord } from '@/core/client/records/episodes';
import { noteFailure } from '@/core/noteFailure';
import { FileTransfer } from '@/platform/downloads';
import {
  isEpisodeLinkStreamProxyEligible,
  isInsecureHttpUrl,
  isTransportSecurityError,
} from '@/playback/audioAddresses';
import { fetchEpisodeStreamProxyUrl, resolveEpisodeAudioUrl } from '@/playback/audioSources';
import { toProgress, writeProgress } from './audioProgress';
import {
  refuseDeleted,
  saveEntry,
  type ActiveDownload,
  type DownloadContext,
  type DownloadRun,
  type ItemPosition,
} from '../downloadContext';
import { DownloadFailure, getErrorMessage } from '../downloadFailure';
import { finalizeAudioDownload, markAudioDownloadFailed } from './finishAudio';
import { interruptOtherAccounts } from './interruptedDownloads';
import { isSameRecording, readRecordingVersion } from './recordingVersion';
import { createTransferOptions } from './transferOptions';
import { getOfflineEpisode } from '../store/offlineEpisodes';
import { ensureDocumentDirectory, resolveDocumentFile } from '../offlineFiles';
import { getOfflineEpisodeDirectoryPath, getPartialAudioPath } from '../offlinePaths';

/** "cancelled" leaves files and journal unchanged: the next load of the account's downloads deals with them. */
type AudioOutcome = 'finished' | 'paused' | 'cancelled';

type Attempt = {
  position: ItemPosition | null;
  /** Don't record a failure yet: another attempt may follow. */
  isDeferred?: boolean;
};

/** Fetches an episode's audio from its host, or through the service if the host has no working https. */
export async function downloadEpisodeAudio(
  context: DownloadContext,
  run: DownloadRun,
  episode: EpisodeRecord,
  position: ItemPosition | null,
): Promise<AudioOutcome> {
  refuseOtherAccount(context, run);
  context.setDownloadState(run, { state: 'downloading', progress: toProgress(0, 0, position), error: null });
  const { Id: episodeId, Link, LinkType: linkType } = episode;
  const link = Link ?? '';
  const address = await resolveAudioUrl(context.apiClient, episode);
  ensureDocumentDirectory(getOfflineEpisodeDirectoryPath(episodeId));

  const mayUseProxy = isEpisodeLinkStreamProxyEligible({ episodeId, link, linkType }, context.objectStorageHost);
  if (!mayUseProxy) return executeDownload(context, run, address, { position });
  try {
    // The `await` is needed: without it a rejection would go to the caller and skip the `catch`.
    return await executeDownload(context, run, address, { position, isDeferred: true });
  } catch (error) {
    // An https host that answers with HTTP 404 gets no second attempt, since the error is not
    // about the connection's security.
    const mayHelp = isInsecureHttpUrl(link) || isTransportSecurityError(error);
    const proxyAddress = mayHelp ? await fetchEpisodeStreamProxyUrl(context.apiClient, episodeId) : null;
    if (proxyAddress) return executeDownload(context, run, proxyAddress, { position });
    // The first attempt was deferred and recorded nothing, so its failure is stored here once no
    // other attempt follows. A second attempt records its own.
    await recordFailure(context, run, address, error);
    throw error;
  }
}

async function resolveAudioUrl(apiClient: ServiceClient, episode: EpisodeRecord): Promise<string> {
  if (!episode.Link?.trim()) throw new DownloadFailure('downloads.errors.audioUnavailable');
  return resolveEpisodeAudioUrl(apiClient, { link: episode.Link, linkType: episode.LinkType });
}

/** One attempt, from the first byte. */
async function executeDownload(
  context: DownloadContext,
  run: DownloadRun,
  sourceUrl: string,
  attempt: Attempt,
): Promise<AudioOutcome> {
  // Checked again because finding the address took time, in which the account may have changed or
  // the episode been deleted.
  refuseOtherAccount(context, run);
  refuseDeleted(run);
  const destinationPath = getPartialAudioPath(run.episodeId);
  const destination = resolveDocumentFile(destinationPath);
  // Accounts share this path. Their claims to the partial file have to end before it is deleted,
  // or a kill in between would leave them a pause without its bytes.
  await interruptOtherAccounts(context.database, run.userId, destinationPath);
  if (destination.exists) destination.delete();

  // The options get a function because `active` has no value yet while its own transfer is being
  // created.
  const active: ActiveDownload = {
    run,
    sourceUrl,
    transfer: FileTransfer.create(
      sourceUrl,
      destination,
      createTransferOptions(context, () => active),
    ),
    recording: null,
    bytesWritten: 0,
    totalBytes: 0,
    position: attempt.position,
  };
  // Written before the first byte is requested, so that after a kill the next start can tell that
  // a transfer was under way.
  await writeProgress(context, active);
  context.active.set(run.episodeId, active);
  // Not awaited, so the audio doesn't wait for it. Until the answer is there, `recording` is null,
  // and a pause stores it like that.
  void readRecordingVersion(sourceUrl).then((version) => (active.recording = version));
  return runAudioDownloadTask(context, active, () => active.transfer.start(), attempt);
}

/** Runs a new or resumed transfer until it ends or is paused. */
async function runAudioDownloadTask(
  context: DownloadContext,
  active: ActiveDownload,
  begin: () => Promise<File | null>,
  { position, isDeferred = false }: Attempt,
): Promise<AudioOutcome> {
  const { run, sourceUrl, transfer } = active;
  // A resumed download passes null, so its progress no longer carries the position it was started
  // with.
  active.position = position;
  const progress = toProgress(active.bytesWritten, active.totalBytes, position);
  context.setDownloadState(run, { state: 'downloading', progress, error: null });
  try {
    const file = await begin();
    // No file means that the transfer was paused. `active` stays in the map, where
    // `resumeDownload` looks for it.
    if (!file) {
      await recordPause(context, active);
      return 'paused';
    }
    await finalizeAudioDownload(context.database, { ...active, file });
    forget(context, active);
    // With a position, the shown state and the reading of the new entry are left to the caller.
    if (!position) {
      context.setDownloadState(run, null);
      await context.refresh([run.episodeId]);
    }
    return 'finished';
  } catch (error) {
    forget(context, active);
    // The error then only says that the transfer was stopped. Recording it as a failure could
    // bring back an entry that was just deleted.
    if (transfer.state === 'cancelled' || run.isDeleted) {
      context.setDownloadState(run, null);
      return 'cancelled';
    }
    if (!isDeferred) await recordFailure(context, run, sourceUrl, error);
    throw error;
  }
}

/** Pauses a running transfer. */
export function pauseDownload({ active }: DownloadContext, episodeId: string): void {
  const transfer = active.get(episodeId)?.transfer;
  // Pausing twice, or without a transfer, does nothing. The pause is recorded by
  // `runAudioDownloadTask`, whose `begin` then returns null.
  if (transfer?.state === 'active') transfer.pause();
}

/** Continues a paused transfer if the host still has the same file. Otherwise starts it again. */
export async function resumeDownload(context: DownloadContext, episodeId: string): Promise<void> {
  const active = context.active.get(episodeId);
  // This also covers an episode without a transfer, where the state is undefined.
  if (active?.transfer.state !== 'paused') throw new DownloadFailure('downloads.errors.cannotResume');
  const { bytesWritten, run, sourceUrl, totalBytes, transfer } = active;
  const runTask = (begin: () => Promise<File | null>) =>
    runAudioDownloadTask(context, active, begin, { position: null });

  // All bytes are here: hosts refuse a request for zero more.
  const partial = resolveDocumentFile(getPartialAudioPath(episodeId));
  // A total of 0 means that the size is unknown: without the first check an empty partial file
  // would pass as complete.
  if (totalBytes > 0 && partial.size === totalBytes) return void (await runTask(async () => partial));

  // Shown before the host is asked, so the press has an effect at once, with the count where it
  // stopped.
  context.setDownloadState(run, { state: 'downloading', progress: toProgress(bytesWritten, totalBytes), error: null });
  const now = await readRecordingVersion(sourceUrl);
  // Meanwhile deleted, resumed by a second press, or another account has signed in.
  if (context.active.get(episodeId) !== active || transfer.state !== 'paused') return;
  if (!now) {
    // No network. What was received is kept for the next press.
    context.setDownloadState(run, { state: 'paused', progress: toProgress(bytesWritten, totalBytes), error: null });
    throw new DownloadFailure('downloads.failedDescription');
  }
  if (isSameRecording(active, now)) return void (await runTask(() => transfer.resume()));
  // The old transfer goes first. If the new attempt failed before it had its own, the outdated one
  // could otherwise still be resumed.
  forget(context, active);
  await beginAnew(context, active);
}

async function beginAnew(context: DownloadContext, { run, sourceUrl }: ActiveDownload): Promise<void> {
  const entry = await getOfflineEpisode(context.database, run.userId, run.episodeId);
  // No entry means that the episode was deleted in the meantime, so there is nothing to start.
  if (!entry) return;
  try {
    await downloadEpisodeAudio(context, run, entry.episode, null);
  } catch (error) {
    if (run.isDeleted) return;
    // `downloadEpisodeAudio` doesn't record a failure that comes before the transfer, such as an
    // address that can't be found.
    await recordFailure(context, run, sourceUrl, error);
    throw error;
  }
}

/** Only if it is still this transfer: a newer attempt may have replaced it. */
function forget({ active: all }: DownloadContext, active: ActiveDownload): void {
  if (all.get(active.run.episodeId) === active) all.delete(active.run.episodeId);
}

/**
 * Stores the data for resuming before the entry says "paused". If that write fails, the entry
 * doesn't promise a pause that can't be continued.
 */
async function recordPause(context: DownloadContext, active: ActiveDownload): Promise<void> {
  const { bytesWritten, run, totalBytes, transfer } = active;
  await writeProgress(context, active, { ...transfer.getPauseState(), recording: active.recording });
  const entry = await getOfflineEpisode(context.database, run.userId, run.episodeId);
  // A missing entry is not created again: the episode may have been deleted while the transfer was
  // stopping.
  if (entry) await saveEntry(context, run, { ...entry, state: 'paused', error: null, updatedAt: Date.now() });
  context.setDownloadState(run, { state: 'paused', progress: toProgress(bytesWritten, totalBytes), error: null });
}

async function recordFailure(
  context: DownloadContext,
  run: DownloadRun,
  sourceUrl: string,
  error: unknown,
): Promise<void> {
  const message = getErrorMessage(error);
  // Shown first, so the failure is visible even if neither the write nor the reading below
  // succeeds.
  context.setDownloadState(run, { state: 'failed', progress: null, error: message });
  // On a full disk this write may fail too. The first failure is the one to report.
  await markAudioDownloadFailed(context.database, run, sourceUrl, message).catch((error) =>
    noteFailure('downloads: store its failure', error),
  );
  // An error here is only noted, so that the caller goes on to throw the one that ended the
  // download.
  await context.refresh([run.episodeId]).catch((error) => noteFailure('downloads: read again', error));
}

/** Throws if the account has changed since the download began. */
function refuseOtherAccount(context: DownloadContext, run: DownloadRun): void {
  if (context.getUserId() !== run.userId) throw new DownloadFailure('downloads.errors.signIn');
}
