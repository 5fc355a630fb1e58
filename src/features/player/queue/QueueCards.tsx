import { useState, type ReactNode } from 'react';
import { StyleSheet, View, type ViewStyle } from 'react-native';
import CloudDownloadIcon from 'lucide-react-native/icons/cloud-download';
import type { EpisodeQueueItem } from '@/core/client/records/queue';
import { Artwork } from '@/features/cards/artwork/Artwork';
import { useTranslation } from '@/locales/useTranslation';
import type { PlaybackItem } from '@/playback/playbackItem';
import {
  readPlaybackPresentationDuration,
  readPlaybackPresentationTime,
  usePlaybackActiveState,
} from '@/playback/presentation/playerPresentation';
import { AppPressable } from '@/ui/AppPressable';
import { AppText } from '@/ui/AppText';
import { EllipsisIcon } from '@/ui/drawing/DotIcons';
import { useSwipeRowAccessibility } from '@/ui/rows/swipeRowAccessibility';
import { growth } from '@/ui/textSize';
import { radii, spacing, typography } from '@/ui/theme';
import { useAppTheme } from '@/ui/ThemeProvider';
import { PlaybackStateIcon } from '../controls/PlaybackStateIcon';
import { PlayingPulse } from '../controls/PlayingPulse';
import { QueueIconButton } from './QueueIconButton';
import { formatPosition, getEntryDuration, getHeardPercent } from './upNext';

type PlayerState = ReturnType<typeof usePlaybackActiveState>;

type CurrentQueueCardProps = { item: EpisodeQueueItem; onOpenActions: () => void; onPlay: () => void };

/** The first episode of the queue: the current one, or the one that the play button starts. */
export function CurrentQueueCard({ item, onOpenActions, onPlay }: CurrentQueueCardProps) {
  const { t } = useTranslation();
  const { colors } = useAppTheme();
  const title = item.title || t('common.untitledEpisode');
  const player = usePlaybackActiveState(item.seq, false);
  const place = usePlaceWhenShown(player.active);
  const duration = place.duration || getEntryDuration(item);
  return (
    <View aria-selected style={useCardStyle()} testID="queue-current-card">
      <View style={styles.top}>
        <AppPressable
          accessibilityLabel={t('queue.playItem', { title })}
          accessibilityState={{ selected: true }}
          onPress={onPlay}
          style={({ pressed }) => [styles.main, pressed && styles.pressed]}
          {...useSwipeRowAccessibility()}
        >
          <PlayingCover imageUrl={item.podCover} player={player} />
          <CardTexts title={title}>
            <Subtitle text={item.podName} />
          </CardTexts>
        </AppPressable>
        <View style={styles.more}>
          <QueueIconButton
            color={colors.muted}
            icon={EllipsisIcon}
            label={t('common.moreActionsFor', { title })}
            onPress={onOpenActions}
          />
        </View>
      </View>
      <HeardBar duration={duration} time={place.time || item.time} />
    </View>
  );
}

type OfflineQueueCardProps = {
  episode: Pick<PlaybackItem, 'artworkUrl' | 'duration' | 'subtitle' | 'title'>;
  onPlay: () => void;
};

/** A playing download. It is not in the queue and is shown in place of its first episode. */
export function OfflineQueueCard({ episode, onPlay }: OfflineQueueCardProps) {
  const { t } = useTranslation();
  const { colors } = useAppTheme();
  const card = useCardStyle();
  const player = usePlaybackActiveState(null, true);
  const { time } = usePlaceWhenShown(true);
  return (
    <AppPressable
      accessibilityLabel={`${t('queue.playItem', { title: episode.title })}, ${t('player.playingOffline')}`}
      accessibilityState={{ selected: true }}
      onPress={onPlay}
      style={({ pressed }) => [card, pressed && styles.pressed]}
      testID="queue-offline-current"
    >
      <View style={styles.top}>
        <PlayingCover imageUrl={episode.artworkUrl} player={player} />
        <CardTexts title={episode.title}>
          <View style={styles.badgeLine}>
            <View style={[styles.badge, { backgroundColor: colors.accentSoft }]}>
              <CloudDownloadIcon color={colors.accent} size={11} />
              <AppText color="accent" style={styles.badgeText} variant="caption">
                {t('queue.offlineBadge')}
              </AppText>
            </View>
            <Subtitle text={episode.subtitle} />
          </View>
        </CardTexts>
      </View>
      <HeardBar duration={episode.duration} time={time} />
    </AppPressable>
  );
}

/** The player's time when the card appeared. Following it would render the sheet five times a second. */
function usePlaceWhenShown(isLoaded: boolean) {
  const [place] = useState(() =>
    isLoaded
      ? { time: readPlaybackPresentationTime(), duration: readPlaybackPresentationDuration() }
      : { time: 0, duration: 0 },
  );
  return place;
}

function useCardStyle(): ViewStyle[] {
  const { colors } = useAppTheme();
  return [styles.card, { backgroundColor: colors.cardSecondary, borderColor: colors.accentBorder }];
}

function PlayingCover({ imageUrl, player }: { imageUrl: string | null; player: PlayerState }) {
  const { colors } = useAppTheme();
  const { loading, playing } = player;
  return (
    <View>
      <Artwork imageUrl={imageUrl} style={[styles.cover, { borderColor: colors.border }]} />
      <View style={[styles.veil, { backgroundColor: colors.scrim }]} />
      <PlayingPulse active={playing && !loading} borderRadius={12} color={colors.foreground} size={COVER_SIZE} />
      <View style={styles.state}>
        <PlaybackStateIcon color={colors.onMedia} loading={loading} playing={playing} size={17} />
      </View>
    </View>
  );
}

function CardTexts({ title, children }: { title: string; children: ReactNode }) {
  return (
    <View style={styles.texts}>
      <AppText maxFontSizeMultiplier={growth.half} numberOfLines={2} variant="label">
        {title}
      </AppText>
      {children}
    </View>
  );
}

const Subtitle = ({ text }: { text: string }) =>
  text ? (
    <AppText color="muted" numberOfLines={1} style={styles.subtitle} variant="caption">
      {text}
    </AppText>
  ) : null;

function HeardBar({ duration, time }: { duration: number | null; time: number }) {
  const { colors } = useAppTheme();
  return (
    <View style={styles.heard}>
      <View style={[styles.track, { backgroundColor: colors.border }]}>
        <View
          style={[styles.fill, { backgroundColor: colors.accent, width: `${getHeardPercent(time, duration)}%` }]}
          testID="queue-heard"
        />
      </View>
      <AppText color="muted" style={styles.time} variant="caption">
        {formatPosition(time, duration)}
      </AppText>
    </View>
  );
}

const COVER_SIZE = 52;

const styles = StyleSheet.create({
  card: { borderRadius: radii.md, borderWidth: 1, gap: spacing.sm, marginHorizontal: spacing.md, padding: spacing.sm },
  top: { alignItems: 'center', flexDirection: 'row', gap: spacing.sm },
  main: { alignItems: 'center', flex: 1, flexDirection: 'row', gap: spacing.sm },
  pressed: { opacity: 0.65 },
  /** Lines the dots up with the end of the time below. */
  more: { marginRight: -spacing.sm },
  cover: { borderRadius: 12, borderWidth: StyleSheet.hairlineWidth, height: COVER_SIZE, width: COVER_SIZE },
  veil: { ...StyleSheet.absoluteFill, borderRadius: 12 },
  state: { ...StyleSheet.absoluteFill, alignItems: 'center', justifyContent: 'center', pointerEvents: 'none' },
  texts: { flex: 1, gap: 2 },
  subtitle: { flexShrink: 1, fontFamily: typography.body },
  badgeLine: { alignItems: 'center', flexDirection: 'row', gap: 6 },
  badge: {
    alignItems: 'center',
    borderRadius: radii.pill,
    flexDirection: 'row',
    gap: 3,
    paddingHorizontal: 7,
    paddingVertical: 1,
  },
  badgeText: { fontFamily: typography.semibold, fontSize: 11, lineHeight: 16 },
  heard: { alignItems: 'center', flexDirection: 'row', gap: spacing.sm },
  track: { borderRadius: radii.pill, flex: 1, height: 3, overflow: 'hidden' },
  fill: { borderRadius: radii.pill, height: '100%' },
  time: { fontSize: 11.5, fontVariant: ['tabular-nums'], lineHeight: 15 },
});
