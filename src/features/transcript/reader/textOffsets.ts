import type { TranscriptItem } from '@/core/content/transcriptItems';

/** How far below its top the text of a row begins. Rows that were never drawn count as others with such a header. */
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
