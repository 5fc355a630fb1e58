import { useMemo } from 'react';
import { StyleSheet, View } from 'react-native';
import { useTranslation } from '@/locales/useTranslation';
import { EpisodeContentText, useContentFontScale } from '@/ui/reading/EpisodeContentText';
import { useTextScale } from '@/ui/textSize';
import { spacing, typography } from '@/ui/theme';
import { parseAskAnswerBlocks, parseAskAnswerInline, type AskAnswerInline } from '../model/askAnswerText';

type AskAnswerTextProps = {
  answer: string;
  sourceCount: number;
  onOpenCitation: (index: number) => void;
};

/** The text of an answer. Its citations open their source. */
export function AskAnswerText({ answer, sourceCount, onOpenCitation }: AskAnswerTextProps) {
  const blocks = useMemo(
    () => parseAskAnswerBlocks(answer).map(({ kind, text }) => ({ kind, runs: parseAskAnswerInline(text) })),
    [answer],
  );
  const bulletWidth = Math.round(16 * useContentFontScale() * useTextScale());
  const renderRun = (run: AskAnswerInline, index: number, runs: AskAnswerInline[]) => {
    // The citation adds the space before it.
    const trim = (text: string) => (runs[index + 1]?.kind === 'citation' ? text.trimEnd() : text);
    switch (run.kind) {
      case 'text':
        return trim(run.text);
      case 'bold':
        return (
          <EpisodeContentText key={index} style={styles.bold}>
            {trim(run.text)}
          </EpisodeContentText>
        );
      case 'citation': {
        const canOpen = run.index >= 1 && run.index <= sourceCount;
        return (
          <Citation index={run.index} key={index} onPress={canOpen ? () => onOpenCitation(run.index) : undefined} />
        );
      }
    }
  };

  return (
    <View style={styles.blocks}>
      {blocks.map(({ kind, runs }, index) => {
        switch (kind) {
          case 'heading':
            return (
              <EpisodeContentText
                accessibilityRole="header"
                key={index}
                selectable
                style={[styles.heading, index > 0 && styles.laterHeading]}
              >
                {runs.map(renderRun)}
              </EpisodeContentText>
            );
          case 'listItem':
            return (
              <View key={index} style={styles.listItem}>
                <EpisodeContentText aria-hidden color="muted" style={{ width: bulletWidth }}>
                  •
                </EpisodeContentText>
                <EpisodeContentText selectable style={styles.itemText}>
                  {runs.map(renderRun)}
                </EpisodeContentText>
              </View>
            );
          case 'paragraph':
            return (
              <EpisodeContentText key={index} selectable>
                {runs.map(renderRun)}
              </EpisodeContentText>
            );
        }
      })}
    </View>
  );
}

/** Plain text without `onPress`: the answer has no source with this number. */
function Citation({ index, onPress }: { index: number; onPress?: () => void }) {
  const { t } = useTranslation();
  return (
    <EpisodeContentText
      accessibilityHint={onPress && t('ask.previewSource')}
      accessibilityRole={onPress && 'link'}
      color="accent"
      onPress={onPress}
      style={styles.citation}
    >
      {/* A line never begins with a citation: the space doesn't break. */}
      {`\u00A0[${index}]`}
    </EpisodeContentText>
  );
}

const styles = StyleSheet.create({
  blocks: { gap: spacing.sm },
  bold: { fontFamily: typography.semibold },
  citation: { fontFamily: typography.semibold, fontSize: 13, fontVariant: ['tabular-nums'] },
  heading: { fontFamily: typography.bold },
  itemText: { flex: 1 },
  laterHeading: { marginTop: spacing.xs },
  listItem: { flexDirection: 'row' },
});
