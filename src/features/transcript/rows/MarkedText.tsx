import { Fragment, useMemo } from 'react';
import { StyleSheet, Text, View, type GestureResponderEvent } from 'react-native';
import { AppText } from '@/ui/AppText';
import { useContentFontScale } from '@/ui/reading/EpisodeContentText';
import { useTextScale } from '@/ui/textSize';
import { typography } from '@/ui/theme';
import { useAppTheme } from '@/ui/ThemeProvider';
import { getSentenceOffsets, highlightColor } from '../markers/markerGeometry';
import { useHighlightMarkers } from '../markers/useHighlightMarkers';
import { getHighlight, type SentenceState } from './sentenceMarks';

/** One sentence of the text, or one translation. */
type MarkedSentence = SentenceState & {
  key: string;
  content: string;
  testID: string;
  onPress?: (event: GestureResponderEvent) => void;
};

type MarkedTextProps = {
  sentences: MarkedSentence[];
  fontSize: number;
  lineHeight: number;
  color: 'foreground' | 'muted';
  /** Gives every sentence a background, to show that it can be tapped. */
  offersAll?: boolean;
  /** A tap beside the sentences. */
  onPress: () => void;
  testID: string;
};

/** Sentences that run on as one text. Each can be chosen, and those that are marked have bars behind them. */
export function MarkedText({
  sentences,
  fontSize,
  lineHeight,
  color,
  offersAll = false,
  onPress,
  testID,
}: MarkedTextProps) {
  const { colors, isDark } = useAppTheme();
  const scale = useContentFontScale();
  const systemScale = useTextScale();
  const textStyle = { fontFamily: typography.body, fontSize: fontSize * scale, lineHeight: lineHeight * scale };

  const paragraph = sentences.map(({ content }) => `${content} `).join('');
  const highlights = sentences.map((sentence) => getHighlight(sentence, colors, isDark));
  const all = useMemo(() => {
    const offsets = getSentenceOffsets(sentences.map(({ content }) => `${content} `));
    return sentences.map(({ key, content }, index) => {
      const start = offsets[index]!;
      return { key, start, end: start + content.length + 1, color: '' };
    });
  }, [sentences]);
  const ranges = all.flatMap((range, index) => {
    const highlight = highlights[index];
    return highlight ? { ...range, color: highlightColor(highlight), glide: sentences[index]!.active } : [];
  });
  const { layer, mode, onTextLayout } = useHighlightMarkers({
    paragraph,
    ranges,
    sentences: all,
    testIDPrefix: 'transcript-marker',
    textStyle,
    drawnFontSize: textStyle.fontSize * systemScale,
  });

  return (
    <View style={styles.box}>
      {layer}
      <AppText
        accessible={false}
        color={color}
        onPress={onPress}
        onTextLayout={onTextLayout}
        style={textStyle}
        suppressHighlighting
        testID={testID}
      >
        {sentences.map(({ key, content, active, selected, onPress: onPressSentence, testID: sentenceID }, index) => {
          const highlight = highlights[index];
          const isOnAccent = active && mode !== 'pending';
          return (
            <Fragment key={key}>
              <Text
                // Within a text, Android lets a screen reader stop only at links.
                accessibilityRole="link"
                aria-selected={selected}
                onPress={onPressSentence}
                style={[
                  offersAll && !highlight && { backgroundColor: colors.cardSecondary },
                  isOnAccent && { color: colors.onAccent },
                  mode === 'inline' && highlight && { backgroundColor: highlightColor(highlight) },
                  selected && [styles.selected, { textDecorationColor: isOnAccent ? colors.onAccent : colors.accent }],
                ]}
                suppressHighlighting
                testID={sentenceID}
              >
                {content}
              </Text>{' '}
            </Fragment>
          );
        })}
      </AppText>
    </View>
  );
}

const styles = StyleSheet.create({
  box: { flexShrink: 1 },
  selected: { textDecorationLine: 'underline' },
});
