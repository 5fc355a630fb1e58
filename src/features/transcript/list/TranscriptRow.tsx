/*
 * Picks the component for a transcript item by its kind and connects it to the reader. State flows
 * down: paragraph and ad rows select what concerns their own index. Choices flow up through
 * `chooseAt`, tagged with the kind of row they came from. Chapter rows need neither and get just
 * their item.
 */
import { useCallback } from 'react';
import type { TranscriptDynamicItem, TranscriptItem, TranscriptParagraphItem } from '@/core/content/transcriptItems';
import type { ReaderState } from '../reader/readerState';
import { useReaderPage, useReaderState } from '../reader/ReaderContext';
import { DynamicTranscriptRow } from '../rows/DynamicTranscriptRow';
import type { SentenceMarks } from '../rows/sentenceMarks';
import { TranscriptBlockRow, type TranscriptBlockRowProps } from '../rows/TranscriptBlockRow';
import { TranscriptChapterRow } from '../rows/TranscriptChapterRow';

type RowProps<Item> = { item: Item; index: number };

/** Each row reads its own marks from the store, so that the list doesn't render when another sentence is heard. */
export function TranscriptRow({ item, index, headerInset }: RowProps<TranscriptItem> & { headerInset: number }) {
  if (item.kind === 'chapter') return <TranscriptChapterRow item={item} />;
  if (item.kind === 'dynamic') return <AdRow index={index} item={item} />;
  // Only the row at index 0 keeps space free for the floating tools. If a chapter or an ad comes
  // first, no row uses the inset.
  return <ParagraphRow headerInset={index === 0 ? headerInset : 0} index={index} item={item} />;
}

function ParagraphRow({ item, index, headerInset }: RowProps<TranscriptParagraphItem> & { headerInset: number }) {
  const { reader, onPlay, chooseAt } = useReaderPage();
  // The selector builds a new object on each run, so a row can stay still only if the fields are
  // compared and not the object. Keep them plain values; a nested object built here would look new
  // each time.
  const { adjusting, ...marks } = useReaderState((state) => ({
    adjusting: state.isAdjusting,
    ...getMarks(state, index),
  }));
  // Keeps the same function while `chooseAt` stays the same, so a render of this row alone doesn't
  // hand the block a new `onChoose`.
  const choose = useCallback<TranscriptBlockRowProps['onChoose']>(
    (choice, event) => chooseAt({ kind: 'sentence', ...choice }, event),
    [chooseAt],
  );
  return (
    <TranscriptBlockRow
      {...marks}
      adjusting={adjusting}
      block={item}
      headerTrailingInset={adjusting ? 0 : headerInset}
      itemIndex={index}
      onChoose={choose}
      onDismissMenus={reader.dismissMenus}
      onPlay={onPlay}
      onTextOffset={reader.handleTextOffset}
    />
  );
}

/**
 * A row that isn't concerned gets null three times, so its marks stay equal when playback moves
 * elsewhere. If sentence 3 of row 4 is heard, row 4 alone gets its `originalIndex`. An index of 0
 * is a real sentence and differs from null. The selection's kind is checked first because only a
 * sentence selection is read for its `sentence`.
 */
function getMarks({ playing, selection, located }: ReaderState, index: number): SentenceMarks {
  return {
    activeOriginalIndex: playing?.itemIndex === index ? (playing.sentence?.originalIndex ?? null) : null,
    selectedOriginalIndex:
      selection?.kind === 'sentence' && selection.itemIndex === index ? selection.sentence.originalIndex : null,
    locatedOriginalIndex: located?.itemIndex === index ? located.originalIndex : null,
  };
}

function AdRow({ item, index }: RowProps<TranscriptDynamicItem>) {
  const { reader, chooseAt } = useReaderPage();
  // An ad is marked as a whole, so comparing the item index is enough. `manualOffset` isn't tied
  // to an index: a change to it concerns each ad row.
  const state = useReaderState(({ playing, selection, located, manualOffset }) => ({
    active: playing?.itemIndex === index,
    located: located?.itemIndex === index,
    selected: selection?.itemIndex === index,
    manualOffset,
  }));
  return (
    <DynamicTranscriptRow
      {...state}
      alignment={reader.getFacts().alignment}
      item={item}
      onChoose={(seconds, event) => chooseAt({ kind: 'dynamic', itemIndex: index, seconds }, event)}
    />
  );
}
