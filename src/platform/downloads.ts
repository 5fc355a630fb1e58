import { DownloadTask, File, type DownloadPauseState } from 'expo-file-system';

export type TransferOptions = {
  headers?: Record<string, string>;
  onProgress: (progress: { bytesWritten: number; totalBytes: number }) => void;
};

/** A failure of the network or the disk. Like fetch's TypeError, its words are not for the listener. */
export class TransferError extends TypeError {
  name = 'TransferError';
}

/** Fetches a small file at once, over an older one. */
export async function downloadFile(
  address: string,
  destination: File,
  options?: Pick<TransferOptions, 'headers'>,
): Promise<void> {
  await File.downloadFileAsync(escapeAddress(address), destination, { ...options, idempotent: true });
}

/**
 * Browsers and players take addresses with blanks, "|", "[" or a stray "%". The phone's downloads refuse them, so these
 * characters are escaped. What is escaped already stays as it is.
 */
function escapeAddress(address: string): string {
  const [, host = '', path = address] = /^\s*(\w+:\/\/[^/?#]+)(.*)$/s.exec(address) ?? [];
  return host + encodeURI(path.trim()).replace(/%25([\da-f]{2})/gi, '%$1');
}

/** One file on its way to the device. It can be paused, and gone on with in a later run of the app. */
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

  /** `state` is what `getPauseState` of an earlier run gave. Throws when it or the partial file is of no use. */
  static restore(state: DownloadPauseState, destination: File, options: TransferOptions): FileTransfer {
    const task = DownloadTask.fromSavable({ ...state, fileUri: destination.uri }, options);
    const transfer = new FileTransfer(task, destination);
    transfer.refuseGap();
    return transfer;
  }

  get state() {
    return this.task.state;
  }

  /** Resolves with the whole file, or with null when the transfer was paused. A cancelled one rejects. */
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

  /** While it is paused: from what it can be restored, also as JSON. */
  getPauseState(): DownloadPauseState {
    return this.task.savable();
  }

  /** Android's task doesn't always settle once it is cancelled. */
  private async follow(run: Promise<File | null>): Promise<File | null> {
    try {
      return await Promise.race([run, this.cancelled]);
    } catch (error) {
      throw error instanceof TransferError ? error : new TransferError(String(error), { cause: error });
    }
  }

  /** The phone goes on at the byte where it paused, and fills what is missing before it with zeros. */
  private refuseGap(): void {
    const received = Number(this.task.savable().resumeData);
    if (!(this.destination.size >= received)) throw new TransferError('The partial file is shorter than it was');
  }
}
