import type { TranscriptItem } from '@/core/content/transcriptItems';

/** Distances from the top of a row to its text. For a row that was never drawn, one with the same header is used. */
export function createTextOffsets() {
  const measured = new WeakMap<TranscriptItem, number>();
  const usual = new Map<string, number>();
  return {
    get: (item: TranscriptItem): number => measured.get(item) ?? usual.get(getHeaderKind(item)) ?? 0,
    set(item: TranscriptItem, offset: number) {
      measured.set(item, offset);
      usual.set(getHeaderKind(item), offset);
    },
  };
}

/** Rows with the same kind of header have their text at the same height. */
function getHeaderKind(item: TranscriptItem): string {
  if (item.kind !== 'transcript') return item.kind;
  const shape = !item.speaker?.trim() ? 'plain' : item.newSpeaker ? 'turn' : 'continuation';
  return `${shape}-${item.newSpeaker}`;
}
