// The version of a text that the device may store. Without a transcript token the listener sees a preview or nothing,
// which is never stored.

export function getTranscriptCacheVersion({
  contentVersion,
  transcriptToken,
}: {
  contentVersion?: string | null;
  transcriptToken?: string | null;
}): string | null {
  return (transcriptToken && contentVersion) || null;
}

export function getTranslationCacheVersion({
  status,
  transcriptToken,
  version,
}: {
  status?: string | null;
  transcriptToken?: string | null;
  version?: string | null;
}): string | null {
  return (status === 'done' && transcriptToken && version) || null;
}
