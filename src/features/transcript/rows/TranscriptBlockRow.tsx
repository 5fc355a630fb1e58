import { memo, useLayoutEffect, useMemo, useRef } from 'react';
import { StyleSheet, View, type GestureResponderEvent, type LayoutChangeEvent } from 'react-native';
import type { TranscriptParagraphItem, TranscriptSentence } from '@/core/content/transcriptItems';
import { spacing } from '@/ui/theme';
import { useAppTheme } from '@/ui/ThemeProvider';
import type { TranscriptSentenceChoice } from '../reader/readerState';
import { DismissArea } from './DismissArea';
import { MarkedText } from './MarkedText';
import { ParagraphHeader } from './ParagraphHeader';
import { getSentenceState, type SentenceMarks } from './sentenceMarks';

export type TranscriptBlockRowProps = SentenceMarks & {
  block: TranscriptParagraphItem;
  itemIndex: number;
  /** The next tap says which sentence is heard. */
  adjusting: boolean;
  /** Free room at the right end of the header. */
  headerTrailingInset: number;
  onPlay?: (playingSeconds: number) => void;
  onChoose: (choice: TranscriptSentenceChoice, event: GestureResponderEvent) => void;
  onDismissMenus: () => void;
  /** How far below the row's top the text begins. */
  onTextOffset: (block: TranscriptParagraphItem, offset: number) => void;
};

/** A paragraph: who speaks and when, what is said, and its translation. */
export const TranscriptBlockRow = memo(function TranscriptBlockRow({
  block,
  itemIndex,
  adjusting,
  headerTrailingInset,
  onPlay,
  onChoose,
  onDismissMenus,
  onTextOffset,
  activeOriginalIndex,
  selectedOriginalIndex,
  locatedOriginalIndex,
}: TranscriptBlockRowProps) {
  const { colors } = useAppTheme();
  const textOffset = useTextOffset(block, onTextOffset);
  const speaker = block.speaker?.trim();
  const startsTurn = block.newSpeaker && itemIndex > 0;

  const marks = { activeOriginalIndex, selectedOriginalIndex, locatedOriginalIndex };
  const { sentences, translations } = useMarkedSentences(block, marks, itemIndex, onChoose);

  return (
    <View
      onLayout={textOffset.onRowLayout}
      style={[styles.row, speaker ? styles.spoken : styles.plain, startsTurn && styles.turn]}
    >
      <View style={[styles.line, { paddingRight: headerTrailingInset }]} testID={`transcript-header-row-${itemIndex}`}>
        <ParagraphHeader block={block} onPlay={onPlay} speaker={speaker} />
        <DismissArea
          onPress={onDismissMenus}
          style={styles.emptyRoom}
          testID={`transcript-header-dismiss-${itemIndex}`}
        />
      </View>
      <View onLayout={textOffset.onTextLayout} style={styles.line}>
        <MarkedText
          color="foreground"
          fontSize={17}
          lineHeight={29}
          offersAll={adjusting}
          onPress={onDismissMenus}
          sentences={sentences}
          testID={`transcript-copy-${itemIndex}`}
        />
        <DismissArea onPress={onDismissMenus} style={styles.emptyRoom} testID={`transcript-row-dismiss-${itemIndex}`} />
      </View>
      {translations && translations.length > 0 && (
        <View style={[styles.translation, { borderLeftColor: `${colors.accent}66` }]}>
          <MarkedText
            color="muted"
            fontSize={16}
            lineHeight={27}
            onPress={onDismissMenus}
            sentences={translations}
            testID={`transcript-translation-${itemIndex}`}
          />
        </View>
      )}
    </View>
  );
});

/** What is said and its translation, each piece with its marks. A tap on a translation chooses its first sentence. */
function useMarkedSentences(
  block: TranscriptParagraphItem,
  { activeOriginalIndex, selectedOriginalIndex, locatedOriginalIndex }: SentenceMarks,
  itemIndex: number,
  onChoose: TranscriptBlockRowProps['onChoose'],
) {
  return useMemo(() => {
    const marks = { activeOriginalIndex, selectedOriginalIndex, locatedOriginalIndex };
    const chooseOnPress = (sentence: TranscriptSentence) => (event: GestureResponderEvent) =>
      onChoose({ itemIndex, sentence }, event);
    return {
      sentences: block.sentences.map((sentence) => ({
        ...getSentenceState(marks, sentence.originalIndex),
        key: String(sentence.originalIndex),
        content: sentence.content,
        onPress: chooseOnPress(sentence),
        testID: `transcript-sentence-${sentence.originalIndex}`,
      })),
      translations: block.translations?.map(({ content, originalIndexes: [first, last] }) => {
        const sentence = block.sentences.find(({ originalIndex }) => originalIndex === first);
        return {
          ...getSentenceState(marks, first, last),
          key: `translation-${first}`,
          content,
          onPress: sentence && chooseOnPress(sentence),
          testID: `transcript-translation-sentence-${first}`,
        };
      }),
    };
  }, [block, itemIndex, onChoose, activeOriginalIndex, selectedOriginalIndex, locatedOriginalIndex]);
}

/** Reports where the text begins. A reused row may get no layout event, so a new block reports the known layout. */
function useTextOffset(block: TranscriptParagraphItem, report: TranscriptBlockRowProps['onTextOffset']) {
  const tops = useRef<{ row?: number; text?: number }>({});
  const tell = () => {
    const { row, text } = tops.current;
    if (row !== undefined && text !== undefined) report(block, row + text);
  };
  useLayoutEffect(tell, [block, report]);
  return {
    onRowLayout: ({ nativeEvent }: LayoutChangeEvent) => {
      tops.current.row = nativeEvent.layout.y;
      tell();
    },
    onTextLayout: ({ nativeEvent }: LayoutChangeEvent) => {
      tops.current.text = nativeEvent.layout.y;
      tell();
    },
  };
}

const styles = StyleSheet.create({
  emptyRoom: { alignSelf: 'stretch', flex: 1 },
  line: { flexDirection: 'row', width: '100%' },
  plain: { gap: spacing.xxs },
  row: { alignItems: 'flex-start', width: '100%' },
  spoken: { gap: spacing.xs },
  translation: { borderLeftWidth: 3, borderRadius: 2, paddingLeft: spacing.xs },
  turn: { marginTop: spacing.sm },
});
