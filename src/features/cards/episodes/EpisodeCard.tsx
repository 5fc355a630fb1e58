import { memo, useMemo } from 'react';
import { StyleSheet, View } from 'react-native';
import CircleXIcon from 'lucide-react-native/icons/circle-x';
import ClockIcon from 'lucide-react-native/icons/clock';
import type { WorkStatus } from '@/core/client/records/common';
import { episodeDescriptionToText } from '@/core/content/showNotes';
import { useTranslation } from '@/locales/useTranslation';
import type { AppHref } from '@/navigation/routes';
import { AppText } from '@/ui/AppText';
import { Skeleton, SkeletonTextLine } from '@/ui/skeleton/Skeleton';
import { growth, useTextScale } from '@/ui/textSize';
import { radii, spacing, typography } from '@/ui/theme';
import { EpisodeArtwork } from '../artwork/EpisodeArtwork';
import { GeneratedArtwork } from '../artwork/GeneratedArtwork';
import { CardZoomPressable } from '../CardZoomPressable';
import { MoreButton, MoreButtonSkeleton } from '../MoreButton';
import { offerMoreActions } from '../offerMoreActions';
import { YoutubeBrandIcon } from '../podcasts/YoutubeBrandIcon';
import { rowStyles } from '../rowStyles';
import { joinFacts } from '../spokenFacts';
import { EpisodeCoverState, EpisodeDownloadBadges, EpisodeInlineStateBadges } from './EpisodeStateBadges';
import { PodcastLine, PodcastLineSkeleton } from './PodcastLine';
import type { StoredPlayback } from './playbackPresentation';
import { describeProcessing, ProcessingLabel, ProcessingLabelSkeleton, ProcessingState } from './ProcessingState';
import { useEpisodePlaybackPresentation } from './useEpisodePlaybackPresentation';

/** How far an episode's download is, and what of it is stored. */
type EpisodeCardDownload = {
  state: 'downloading' | 'paused' | 'ready' | 'failed';
  audio: boolean;
  text: boolean;
};

export type EpisodeCardProps = {
  seq: number;
  title: string;
  href?: AppHref;
  onPress?: () => void;
  onLongPress?: () => void;
  /** Without it, the more button calls `onLongPress`. */
  onMorePress?: () => void;
  imageUrl?: string | null;
  podcastImageUrl?: string | null;
  /** The listener's own audio. It has no cover, so one is drawn from its title. */
  uploaded?: boolean;
  linkType?: string | null;
  /** Date and duration, as the caller formats them. */
  meta?: string | null;
  /** HTML. */
  description?: string | null;
  showDescription?: boolean;
  podcastName?: string | null;
  showPodcastFooter?: boolean;
  processingStatus?: WorkStatus | null;
  processingProgress?: number | null;
  transcribed?: boolean;
  read?: boolean;
  starred?: boolean;
  completed?: boolean;
  privateEpisode?: boolean;
  playback?: StoredPlayback | null;
  /** For the list of downloads. The card then shows the state of the download instead of the processing. */
  download?: EpisodeCardDownload;
};

/** The row of every list of episodes. */
export const EpisodeCard = memo(function EpisodeCard(props: EpisodeCardProps) {
  const { title, href, onPress, onLongPress, onMorePress = onLongPress } = props;
  const { meta, linkType, podcastName, download } = props;
  const { completed = false, read = false, starred = false, privateEpisode = false } = props;
  const { t } = useTranslation();
  const markScale = useMarkScale();
  const description = useMemo(
    () => (props.showDescription ? episodeDescriptionToText(props.description ?? null).replace(/\s+/g, ' ') : ''),
    [props.description, props.showDescription],
  );
  const { inQueue, listening, progress } = useEpisodePlaybackPresentation(
    completed,
    props.playback,
    props.seq,
    download ? 'download' : 'online',
  );
  const processing = {
    transcribed: props.transcribed ?? false,
    status: props.processingStatus,
    progress: props.processingProgress,
  };
  const isYoutube = linkType === 'youtube';
  const downloadStatus = download && download.state !== 'ready' ? t(`downloads.${download.state}`) : null;
  const state = download ? (
    downloadStatus && <ProcessingLabel icon={downloadIcons[download.state]} label={downloadStatus} scale={markScale} />
  ) : (
    <ProcessingState {...processing} scale={markScale} />
  );

  return (
    <View style={styles.card}>
      <CardZoomPressable
        {...offerMoreActions(onLongPress, t)}
        accessibilityLabel={joinFacts(
          title,
          meta,
          read && t('library.states.read'),
          completed && t('library.states.completed'),
          starred && t('library.states.starred'),
          inQueue && t('library.states.inQueue'),
          privateEpisode && t('library.filters.private'),
          isYoutube && t('common.youtube'),
          listening && t('library.states.listeningProgress', { progress: Math.round(progress) }),
          download?.text && t('downloads.textStored'),
          download?.audio && t('downloads.audioStored'),
          download ? downloadStatus : describeProcessing(processing, t),
          podcastName,
        )}
        containerStyle={rowStyles.place}
        href={href}
        onPress={onPress}
        style={getBodyStyle}
      >
        {/* The card's accessible name includes its marks. Without this, a screen reader would stop at each mark, too. */}
        <View aria-hidden style={styles.artworkColumn}>
          {props.uploaded ? (
            <GeneratedArtwork name={title} style={styles.artwork} testID="uploaded-episode-artwork" variant="bauhaus" />
          ) : (
            <EpisodeArtwork
              episodeImageUrl={props.imageUrl}
              podcastImageUrl={props.podcastImageUrl}
              style={styles.artwork}
            />
          )}
          <EpisodeCoverState completed={completed} listening={listening} progress={progress} />
        </View>
        <View style={styles.copy}>
          <View style={styles.topLine}>
            <View style={styles.date}>
              {isYoutube && <YoutubeBrandIcon size={14} testID="episode-card-youtube" />}
              {meta ? (
                <AppText color="muted" style={styles.metaText} variant="caption">
                  {meta}
                </AppText>
              ) : null}
            </View>
            <View aria-hidden style={markScale === 1 ? styles.marks : styles.largeMarks}>
              {download && <EpisodeDownloadBadges audio={download.audio} scale={markScale} text={download.text} />}
              <EpisodeInlineStateBadges
                iconOnly
                inQueue={inQueue}
                privateEpisode={privateEpisode}
                read={read}
                scale={markScale}
                starred={starred}
              />
            </View>
            {state}
          </View>
          <AppText numberOfLines={2} style={styles.title} variant="label">
            {title}
          </AppText>
          {description ? (
            <AppText color="muted" numberOfLines={2} style={styles.description} variant="caption">
              {description}
            </AppText>
          ) : null}
          {props.showPodcastFooter !== false && podcastName ? (
            <PodcastLine imageUrl={props.podcastImageUrl} name={podcastName} />
          ) : null}
        </View>
      </CardZoomPressable>
      {onMorePress && <MoreButton onPress={onMorePress} style={rowStyles.more} title={title} />}
    </View>
  );
});

type EpisodeCardSkeletonProps = { showPodcastFooter: boolean; more: boolean };

/** Most titles take one line. A list that leaves out the podcasts shows two lines of show notes in their place. */
export function EpisodeCardSkeleton({ showPodcastFooter, more }: EpisodeCardSkeletonProps) {
  const markScale = useMarkScale();
  return (
    <View style={styles.card}>
      <View style={body}>
        <Skeleton style={styles.artwork} />
        <View style={styles.copy}>
          <View style={styles.topLine}>
            <SkeletonTextLine style={styles.metaText} variant="caption" width={100} />
            <View style={markScale === 1 ? styles.marks : styles.largeMarks} />
            <ProcessingLabelSkeleton scale={markScale} />
          </View>
          <SkeletonTextLine style={styles.title} variant="label" width="72%" />
          {showPodcastFooter ? (
            <PodcastLineSkeleton />
          ) : (
            <View>
              <SkeletonTextLine style={styles.description} variant="caption" width="96%" />
              <SkeletonTextLine style={styles.description} variant="caption" width="84%" />
            </View>
          )}
        </View>
      </View>
      {more && <MoreButtonSkeleton style={rowStyles.more} />}
    </View>
  );
}

/** An episode's marks are small on purpose. They grow only with very large text. */
function useMarkScale(): number {
  const scale = useTextScale(growth.half);
  return scale === growth.half ? scale : 1;
}

const downloadIcons = { downloading: 'spinner', paused: ClockIcon, ready: ClockIcon, failed: CircleXIcon } as const;

const styles = StyleSheet.create({
  card: { alignItems: 'stretch', flexDirection: 'row', gap: spacing.xs, minHeight: 92 },
  body: { alignItems: 'flex-start', paddingVertical: spacing.sm },
  pressed: { opacity: 0.64 },
  artworkColumn: { alignItems: 'center', gap: spacing.xxs, width: 48 },
  artwork: { borderRadius: radii.sm, height: 48, width: 48 },
  copy: { flex: 1, gap: spacing.xxs, minWidth: 0 },
  topLine: { alignItems: 'center', columnGap: spacing.xxs, flexDirection: 'row', flexWrap: 'wrap' },
  date: { alignItems: 'center', flexDirection: 'row', gap: spacing.xxs, maxWidth: '100%' },
  // Push the state to the end of the line. Without room, first the state goes below the date, then all marks.
  marks: { flexDirection: 'row', flexGrow: 1, gap: spacing.xxs },
  // Mostly below the date already, with the state beside them.
  largeMarks: { flexDirection: 'row', gap: spacing.xxs },
  metaText: { flexShrink: 1, fontFamily: typography.body, fontSize: 13, lineHeight: 20 },
  title: { fontFamily: typography.medium },
  description: { fontFamily: typography.body },
});

const body = [rowStyles.card, styles.body];
const pressedBody = [body, styles.pressed];
const getBodyStyle = ({ pressed }: { pressed: boolean }) => (pressed ? pressedBody : body);
