import SearchIcon from 'lucide-react-native/icons/search';
import { useDeferredValue, useMemo, useState } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import type { TranscriptItem } from '@/core/content/transcriptItems';
import { findTranscriptSearchResults, type TranscriptSearchResult } from '@/core/content/transcriptSearch';
import { DetailSheet } from '@/features/cards/detail/DetailSheet';
import { useTranslation } from '@/locales/useTranslation';
import { formatPlaybackTime } from '@/playback/playbackItem';
import { AppPressable } from '@/ui/AppPressable';
import { AppText } from '@/ui/AppText';
import { AppTextInput } from '@/ui/AppTextInput';
import { EpisodeContentText } from '@/ui/reading/EpisodeContentText';
import { radii, spacing } from '@/ui/theme';
import { useAppTheme } from '@/ui/ThemeProvider';
import { useReaderPage, useReaderState } from '../reader/ReaderContext';
import { splitAtMatches } from '../rows/splitAtMatches';

const MOST_RESULTS = 50;

/** Finds sentences by what is said, who says it, or their translation. It keeps the query while the page is open. */
export function TranscriptSearchSheet({ items }: { items: TranscriptItem[] }) {
  const { t } = useTranslation();
  const { reader } = useReaderPage();
  const isOpen = useReaderState((state) => state.panel === 'search');
  const [typed, setTyped] = useState('');
  // The field doesn't wait for the results.
  const query = useDeferredValue(typed);
  const found = useMemo(() => findTranscriptSearchResults(items, query, MOST_RESULTS + 1), [items, query]);
  const results = found.slice(0, MOST_RESULTS);
  const hasQuery = query.trim() !== '';
  const count = results.length;
  const summary =
    found.length > MOST_RESULTS
      ? t('episode.transcriptSearchResultsLimited', { count })
      : t('episode.transcriptSearchResults', { count });

  return (
    <DetailSheet
      description={hasQuery ? summary : undefined}
      header={<SearchRow onChange={setTyped} query={typed} />}
      onClose={reader.closePanel}
      open={isOpen}
      title={t('episode.searchTranscript')}
      wideWidth="large"
    >
      <View style={styles.results}>
        {results.map((result) => (
          <ResultRow key={result.sentence.originalIndex} query={query} result={result} />
        ))}
        {hasQuery && count === 0 && <AppText color="muted">{t('episode.noTranscriptMatches')}</AppText>}
      </View>
    </DetailSheet>
  );
}

function SearchRow({ query, onChange }: { query: string; onChange: (query: string) => void }) {
  const { t } = useTranslation();
  const { colors } = useAppTheme();
  return (
    <View style={[styles.search, { backgroundColor: colors.background, borderColor: colors.border }]}>
      <SearchIcon color={colors.muted} size={19} />
      <AppTextInput
        accessibilityLabel={t('episode.searchTranscriptInput')}
        autoCapitalize="none"
        autoFocus
        onChangeText={onChange}
        placeholder={t('episode.searchTranscript')}
        returnKeyType="search"
        style={styles.input}
        surface={false}
        value={query}
      />
    </View>
  );
}

function ResultRow({ query, result }: { query: string; result: TranscriptSearchResult }) {
  const { t } = useTranslation();
  const { colors } = useAppTheme();
  const { reader } = useReaderPage();
  const toPlayingTime = useReaderState((state) => state.toPlayingTime);
  return (
    <AppPressable
      onPress={() => reader.goToResult(result)}
      style={({ pressed }) => [styles.result, { borderBottomColor: colors.border }, pressed && styles.pressed]}
      testID={`transcript-result-${result.sentence.originalIndex}`}
    >
      <View style={styles.facts}>
        <AppText color="muted" numberOfLines={1} style={styles.fill} variant="caption">
          {result.speaker ?? t('episode.unknownSpeaker')}
        </AppText>
        <AppText color="muted" style={styles.digits} variant="caption">
          {formatPlaybackTime(toPlayingTime(result.sentence.seconds))}
        </AppText>
      </View>
      <HighlightedTranscriptText content={result.context} query={query} />
    </AppPressable>
  );
}

/** A text with a tint on what was searched for. */
function HighlightedTranscriptText({ content, query }: { content: string; query: string }) {
  const { colors } = useAppTheme();
  return (
    <EpisodeContentText>
      {splitAtMatches(content, query).map(({ text, isMatch }, index) =>
        isMatch ? (
          <Text key={index} style={{ backgroundColor: colors.accentSoft, color: colors.accent }}>
            {text}
          </Text>
        ) : (
          text
        ),
      )}
    </EpisodeContentText>
  );
}

const styles = StyleSheet.create({
  digits: { fontVariant: ['tabular-nums'] },
  facts: { flexDirection: 'row', gap: spacing.sm },
  fill: { flex: 1 },
  input: { flex: 1, fontSize: 16, minHeight: 48, minWidth: 0 },
  pressed: { opacity: 0.65 },
  result: { borderBottomWidth: StyleSheet.hairlineWidth, gap: spacing.xs, paddingVertical: spacing.md },
  results: { gap: spacing.xxs },
  search: {
    alignItems: 'center',
    borderRadius: radii.sm,
    borderWidth: 1,
    flexDirection: 'row',
    gap: spacing.sm,
    paddingHorizontal: spacing.md,
  },
});
