type Host = {
  /** Storage that survives the end of the app. */
  storage: Pick<Storage, 'getItem' | 'setItem'>;
  /** The playback position in seconds; null if nothing is loaded. */
  getTime: () => number | null;
  onCapturedOutside: () => void;
};
/** Captures as JSON, by request id. */
type Records = Record<string, string>;

const STORAGE_KEY = 'sonivexAudio.clips';

/**
 * The clip functions of the native audio module, for the browser and for tests. Keeps each capture until the app has
 * acknowledged it.
 */
export function createClipCaptures({ getTime, onCapturedOutside, storage }: Host) {
  let allowed: { context: string; shortcut: string } | null = null;
  const readRecords = (): Records => JSON.parse(storage.getItem(STORAGE_KEY) ?? '{}');
  const writeRecords = (records: Records) => storage.setItem(STORAGE_KEY, JSON.stringify(records));

  function capture(): boolean {
    const position = getTime();
    if (!allowed || position === null) return false;
    const requestId = crypto.randomUUID();
    const record = { ...JSON.parse(allowed.context), requestId, position, createdAt: Date.now() };
    writeRecords({ ...readRecords(), [requestId]: JSON.stringify(record) });
    return true;
  }

  return {
    operations: {
      configureClips(context: string | null, shortcut: string) {
        allowed = context === null ? null : { context, shortcut };
      },
      captureClip: async () => capture(),
      drainClips: async () => Object.values(readRecords()),
      async acknowledgeClip(requestId: string) {
        const { [requestId]: _known, ...others } = readRecords();
        writeRecords(others);
      },
    },
    /** The listener presses "next" or "previous" on the headphones. Returns whether that made a clip. */
    pressHeadphones(command: string): boolean {
      const isCaptured = allowed?.shortcut === command && capture();
      if (isCaptured) onCapturedOutside();
      return isCaptured;
    },
  };
}
