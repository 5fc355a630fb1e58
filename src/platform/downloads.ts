import { DownloadTask, File, type DownloadPauseState } from 'expo-file-system';

export type TransferOptions = {
  headers?: Record<string, string>;
  onProgress: (progress: { bytesWritten: number; totalBytes: number }) => void;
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
  await File.downloadFileAsync(escapeAddress(address), destination, { ...options, idempotent: true });
}

/**
 * Escapes blanks, "|", "[" and single "%". Browsers and players accept them in an address, but the phone's download
 * functions don't. Characters that are already escaped stay unchanged.
 */
function escapeAddress(address: string): string {
  const [, host = '', path = address] = /^\s*(\w+:\/\/[^/?#]+)(.*)$/s.exec(address) ?? [];
  return host + encodeURI(path.trim()).replace(/%25([\da-f]{2})/gi, '%$1');
}

/** A download that can be paused and continued, also after the app was closed. */
export class FileTransfer {
  private giveUp = () => {};
  private readonly cancelled = new Promise<never>((_, reject) => {
    this.giveUp = () => reject(new TransferError('The download was cancelled'));
  });

  private constructor(
    private readonly task: DownloadTask,
    private readonly destination: File,
  ) {
    this.cancelled.catch(() => {});
  }

  static create(address: string, destination: File, options: TransferOptions): FileTransfer {
    return new FileTransfer(new DownloadTask(escapeAddress(address), destination, options), destination);
  }

  /** `state` comes from `getPauseState`. Throws if it is invalid or the partial file is too short. */
  static restore(state: DownloadPauseState, destination: File, options: TransferOptions): FileTransfer {
    const task = DownloadTask.fromSavable({ ...state, fileUri: destination.uri }, options);
    const transfer = new FileTransfer(task, destination);
    transfer.refuseGap();
    return transfer;
  }

  get state() {
    return this.task.state;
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
    this.task.pause();
  }

  cancel(): void {
    this.task.cancel();
    this.giveUp();
  }

  /** For `restore`. Only while the transfer is paused. Can be stored as JSON. */
  getPauseState(): DownloadPauseState {
    return this.task.savable();
  }

  /** After `cancel`, Android's promise sometimes never settles. */
  private async follow(run: Promise<File | null>): Promise<File | null> {
    try {
      return await Promise.race([run, this.cancelled]);
    } catch (error) {
      throw error instanceof TransferError ? error : new TransferError(String(error), { cause: error });
    }
  }

  /** If the partial file is shorter than at the pause, the phone would fill the gap with zeros. */
  private refuseGap(): void {
    const received = Number(this.task.savable().resumeData);
    if (!(this.destination.size >= received)) throw new TransferError('The partial file is shorter than it was');
  }
}
