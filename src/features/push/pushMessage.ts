/** What the service sends when an episode that somebody asked for is ready to read. */
export type PushMessage = {
  type: 'transcribe-done';
  /** Sequence number, as text. */
  episodeSeq: string;
  episodeId?: string;
  environment: 'production' | 'beta';
  /** The account that asked. */
  recipientUserId: string;
};

const isSequenceNumber = (value: unknown): value is string =>
  typeof value === 'string' && /^[1-9]\d*$/.test(value) && Number.isSafeInteger(Number(value));

const isEpisodeId = (value: unknown): value is string =>
  typeof value === 'string' && value.length > 0 && value.length <= 255;

/** Null for messages of another kind, of another build, or with a part that cannot be true. */
export function parsePushMessage(data: unknown, appVariant: PushMessage['environment']): PushMessage | null {
  const { type, episodeSeq, episodeId, environment, recipientUserId } = (data ?? {}) as Record<string, unknown>;
  if (type !== 'transcribe-done' || environment !== appVariant) return null;
  if (!isSequenceNumber(episodeSeq) || (episodeId !== undefined && !isEpisodeId(episodeId))) return null;
  if (typeof recipientUserId !== 'string' || !recipientUserId) return null;
  return { type, episodeSeq, episodeId, environment: appVariant, recipientUserId };
}
