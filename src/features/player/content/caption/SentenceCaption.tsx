import { useMemo } from 'react';
import { StyleSheet, View } from 'react-native';
import CaptionsIcon from 'lucide-react-native/icons/captions';
import { useTranslation } from '@/locales/useTranslation';
import { typography } from '@/ui/theme';
import { CaptionFrame, CaptionIcon, CaptionText, useCaptionLines, type PlayerCaptionVariant } from './CaptionFrame';
import { CaptionRoller } from './CaptionRoller';

type SentenceCaptionProps = {
  variant: PlayerCaptionVariant;
  sentence: string | null;
  previousSentence: string | null;
  nextSentence: string | null;
  /** Its place in the transcript, from 0. */
  sentenceIndex: number | null;
  onLocate: () => void;
};

/** The current sentence. A tap opens it in the transcript. */
export function SentenceCaption({ variant, sentence, sentenceIndex, onLocate, ...neighbours }: SentenceCaptionProps) {
  const { t } = useTranslation();
  const itemKey = sentenceIndex ?? -1;
  const lines = useCaptionLines(variant, LINE_HEIGHT);
  const linesInContext = useCaptionLines(variant, LINE_HEIGHT, { texts: 2 * LINE_HEIGHT, gaps: 2 * CONTEXT_GAP });
  // Large texts leave no room for the neighbours: the sentence itself comes first.
  const hasContext = linesInContext >= 2;
  return (
    <CaptionFrame
      accessibilityHint={t('episode.locateTranscript')}
      accessibilityLabel={sentence ?? t('episode.sections.transcript')}
      onPress={onLocate}
      testID="player-caption"
      variant={variant}
    >
      {variant === 'context' ? (
        <SentenceInContext
          current={sentence}
          hasContext={hasContext}
          itemKey={itemKey}
          lines={Math.min(3, hasContext ? linesInContext : lines)}
          {...neighbours}
        />
      ) : (
        <>
          <CaptionIcon icon={CaptionsIcon} />
          <CaptionRoller
            distance={variant === 'line' ? 10 : 14}
            item={sentence}
            itemKey={itemKey}
            render={(text) =>
              text && (
                <CaptionText numberOfLines={variant === 'line' ? 1 : lines} style={styles.sentence}>
                  {text}
                </CaptionText>
              )
            }
          />
        </>
      )}
    </CaptionFrame>
  );
}

const LINE_HEIGHT = 20;
const CONTEXT_GAP = 6;

type Context = {
  previous: string | null;
  current: string | null;
  next: string | null;
  lines: number;
  hasContext: boolean;
};

function SentenceInContext({
  current,
  hasContext,
  itemKey,
  lines,
  nextSentence: next,
  previousSentence: previous,
}: {
  current: string | null;
  hasContext: boolean;
  itemKey: number;
  lines: number;
  nextSentence: string | null;
  previousSentence: string | null;
}) {
  const item = useMemo(
    () => ({ current, hasContext, lines, next, previous }),
    [current, hasContext, lines, next, previous],
  );
  return <CaptionRoller distance={26} item={item} itemKey={itemKey} render={renderContext} />;
}

/** A missing neighbour keeps its line, so that the sentence stays in the middle. */
const renderContext = ({ previous, current, hasContext, next, lines }: Context) =>
  current && (
    <View style={styles.context}>
      {hasContext && <Neighbour text={previous} />}
      <CaptionText numberOfLines={lines} style={[styles.sentence, styles.current]}>
        {current}
      </CaptionText>
      {hasContext && <Neighbour text={next} />}
    </View>
  );

const Neighbour = ({ text }: { text: string | null }) => (
  <CaptionText color="muted" numberOfLines={1} style={[styles.sentence, styles.neighbour]}>
    {text ?? ' '}
  </CaptionText>
);

const styles = StyleSheet.create({
  sentence: { fontFamily: typography.medium, fontSize: 15, lineHeight: LINE_HEIGHT },
  context: { gap: CONTEXT_GAP },
  current: { fontFamily: typography.semibold },
  neighbour: { opacity: 0.8 },
});
