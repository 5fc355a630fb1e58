/** Reads "75", "1:02" or "1:02:03.5" as seconds; null when the text is no such time. */
export function parseEpisodeTimestamp(text: string | null | undefined): number | null {
  if (!text?.trim()) return null;
  const parts = text.split(':').map(Number);
  const isReadable = parts.every((part, index) => Number.isFinite(part) && part >= 0 && (index === 0 || part < 60));
  return isReadable && parts.length <= 3 ? parts.reduce((seconds, part) => seconds * 60 + part, 0) : null;
}
