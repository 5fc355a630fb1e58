import { DownloadTask, File, type DownloadPauseState } from 'expo-file-system';

export type TransferOptions = {
  headers?: Record<string, string>;
  onProgress: (progress: { bytesWritten: number; totalBytes: number }) => void;
  /**
   * Asked when a transfer has broken off after its first bytes: resolves with true when the host answers again and still
   * has the same file. Without it, such a transfer fails at once.
   */
  canGoOn?: () => Promise<boolean>;
};

/** A failure of network or disk. A TypeError like those of `fetch`: its message is not shown to the listener. */
export class TransferError extends TypeError {
  name = 'TransferError';
}

/** Fetches a small file, and replaces an older one. */
export async function downloadFile(
  address: string,
  destination: File,
  options?: Pick<TransferOptions, 'headers'>,
): Promise<void> {
  // With a signal the phone copies the file on a thread of its own. Otherwise it uses the one of all modules, and every
  // request of the app would wait for a slow host.
  const { signal } = new AbortController();
  await File.downloadFileAsync(escapeAddress(address), destination, { ...options, idempotent: true, signal });
}

/**
 * Escapes blanks, "|", "[" and single "%". Browsers and players accept them in an address, but the phone's download
 * functions don't. Characters that are already escaped stay unchanged.
 */
function escapeAddress(address: string): string {
  const [, host = '', path = address] = /^\s*(\w+:\/\/[^/?#]+)(.*)$/s.exec(address) ?? [];
  return host + encodeURI(path.trim()).replace(/%25([\da-f]{2})/gi, '%$1');
}

/**
 * A download that can be paused and continued, also after the app was closed. If the connection breaks off, as when the
 * phone is put away, it goes on from the received bytes by itself.
 */
export class FileTransfer {
  private giveUp = () => {};
  private readonly cancelled = new Promise<never>((_, reject) => {
    this.giveUp = () => reject(new TransferError('The download was cancelled'));
  });
  /** The connection broke off. The transfer waits to go on. */
  private isWaiting = false;
  private endWait = () => {};

  private constructor(
    private task: DownloadTask,
    private readonly url: string,
    private readonly destination: File,
    private readonly options: TransferOptions,
  ) {
    this.cancelled.catch(() => {});
  }

  static create(address: string, destination: File, options: TransferOptions): FileTransfer {
    const url = escapeAddress(address);
    return new FileTransfer(new DownloadTask(url, destination, options), url, destination, options);
  }

  /** `state` comes from `getPauseState`. Throws if it is invalid or the partial file is too short. */
  static restore(state: DownloadPauseState, destination: File, options: TransferOptions): FileTransfer {
    const task = DownloadTask.fromSavable({ ...state, fileUri: destination.uri }, options);
    const transfer = new FileTransfer(task, state.url, destination, options);
    transfer.refuseGap();
    return transfer;
  }

  get state() {
    return this.isWaiting ? 'active' : this.task.state;
  }

  /** Resolves with the complete file, or with null after a pause. Rejects after `cancel`. */
  start(): Promise<File | null> {
    return this.follow(this.task.downloadAsync());
  }

  async resume(): Promise<File | null> {
    this.refuseGap();
    return this.follow(this.task.resumeAsync());
  }

  pause(): void {
    this.endWait();
    if (!this.isWaiting) this.task.pause();
  }

  cancel(): void {
    this.isWaiting = false;
    this.task.cancel();
    this.giveUp();
  }

  /** For `restore`. Only while the transfer is paused. Can be stored as JSON. */
  getPauseState(): DownloadPauseState {
    return this.task.savable();
  }

  private async follow(run: Promise<File | null>): Promise<File | null> {
    const { destination, options, url } = this;
    const bytesBefore = destination.size;
    const paused = new Promise<'paused'>((resolve) => (this.endWait = () => resolve('paused')));
    try {
      // After `cancel`, Android's promise sometimes never settles.
      return await Promise.race([run, this.cancelled]);
    } catch (cause) {
      const failure = cause instanceof TransferError ? cause : new TransferError(String(cause), { cause });
      // An attempt without a new byte is the last one.
      const hasNewBytes = destination.size > bytesBefore;
      if (this.task.state === 'cancelled' || !hasNewBytes || !options.canGoOn) throw failure;

      const received = { url, fileUri: destination.uri, isDirectory: false, resumeData: String(destination.size) };
      this.task = DownloadTask.fromSavable(received, options);
      this.isWaiting = true;
      const next = await Promise.race([paused, this.cancelled, options.canGoOn()]);
      this.isWaiting = false;
      if (next === 'paused') return null;
      if (!next) throw failure;
      return this.resume();
    }
  }

  /** If the partial file is shorter than at the pause, the phone would fill the gap with zeros. */
  private refuseGap(): void {
    const received = Number(this.task.savable().resumeData);
    if (!(this.destination.size >= received)) throw new TransferError('The partial file is shorter than it was');
  }
}
