import { StyleSheet, View } from 'react-native';
import type { AskSource } from '@/core/client/records/ask';
import { EpisodeArtwork } from '@/features/cards/artwork/EpisodeArtwork';
import { joinFacts } from '@/features/cards/spokenFacts';
import { useTranslation } from '@/locales/useTranslation';
import { formatPlaybackTime } from '@/playback/playbackItem';
import { AppPressable } from '@/ui/AppPressable';
import { AppText } from '@/ui/AppText';
import { growth, useTextScale } from '@/ui/textSize';
import { radii, spacing } from '@/ui/theme';
import { useAppTheme } from '@/ui/ThemeProvider';
import { getAskSourceSeconds } from '../model/storedAskAnswer';
import { AskSourceTime } from './AskSourceTime';
import { CitationBadge } from './CitationBadge';

type AskSourceCardProps = {
  citationIndex: number;
  source: AskSource;
  /** Fills its parent's width. Otherwise it has the width of a card in the rail. */
  fullWidth?: boolean;
  onPress: () => void;
};

export function AskSourceCard({ citationIndex, source, fullWidth = false, onPress }: AskSourceCardProps) {
  const { t } = useTranslation();
  const { colors } = useAppTheme();
  const scale = useTextScale(growth.little);
  const { epImg, podImg, podName, title } = source;
  const seconds = getAskSourceSeconds(source);
  return (
    <AppPressable
      accessibilityHint={t('ask.previewSource')}
      accessibilityLabel={joinFacts(
        `[${citationIndex}]`,
        title,
        podName,
        seconds !== null && formatPlaybackTime(seconds),
      )}
      onPress={onPress}
      style={({ pressed }) => [
        styles.card,
        { backgroundColor: colors.card, borderColor: colors.border },
        fullWidth ? styles.wide : { width: CARD_WIDTH * scale },
        pressed && styles.pressed,
      ]}
    >
      <EpisodeArtwork episodeImageUrl={epImg} podcastImageUrl={podImg} style={styles.artwork} />
      <View style={styles.texts}>
        <View style={styles.titleRow}>
          <AppText numberOfLines={2} style={styles.title} variant="label">
            {title}
          </AppText>
          <CitationBadge label={String(citationIndex)} />
        </View>
        {Boolean(podName) && (
          <AppText color="muted" numberOfLines={1} style={styles.podcast} variant="caption">
            {podName}
          </AppText>
        )}
        {seconds !== null && (
          <View style={styles.time}>
            <AskSourceTime seconds={seconds} />
          </View>
        )}
      </View>
    </AppPressable>
  );
}

const CARD_WIDTH = 240;

const styles = StyleSheet.create({
  artwork: { borderRadius: 9, height: 44, width: 44 },
  card: {
    borderRadius: radii.md,
    borderWidth: StyleSheet.hairlineWidth,
    flexDirection: 'row',
    gap: 10,
    padding: spacing.sm,
  },
  podcast: { fontSize: 12, lineHeight: 16 },
  pressed: { opacity: 0.7 },
  texts: { flex: 1, gap: 2, minWidth: 0 },
  time: { marginTop: 4 },
  title: { flex: 1, fontSize: 13.5, lineHeight: 18 },
  titleRow: { alignItems: 'flex-start', flexDirection: 'row', gap: spacing.xs },
  wide: { flexGrow: 1, width: '100%' },
});
