import { StyleSheet, View } from 'react-native';
import Animated from 'react-native-reanimated';
import ScissorsIcon from 'lucide-react-native/icons/scissors';
import type { Clip } from '@/core/client/records/clips';
import { useFormattingLocale } from '@/core/language/LanguageProvider';
import { EpisodeArtwork } from '@/features/cards/artwork/EpisodeArtwork';
import { formatClipDate } from '@/features/cards/clips/clipDate';
import { formatClipTimeRange } from '@/features/cards/clips/clipRecord';
import { CollapsibleHeader } from '@/features/cards/detail/CollapsibleHeader';
import { CollapsibleHeaderBackdrop } from '@/features/cards/detail/CollapsibleHeaderBackdrop';
import { ExpandedPart } from '@/features/cards/detail/headerParts';
import { useDetailHeaderTint } from '@/features/cards/tint/useDetailHeaderTint';
import { useTranslation } from '@/locales/useTranslation';
import type { BlurTarget } from '@/ui/glass/PlayerGlass';
import { useAppTheme } from '@/ui/ThemeProvider';
import { ClipActionBar } from './ClipActionBar';
import type { ClipHeaderActions } from './clipHeaderActions';
import { CLIP_COVER_RADIUS, CLIP_COVER_SIZE } from './clipHeaderLayout';
import { ClipStage } from './ClipStage';
import { ClipTopBar } from './ClipTopBar';
import type { ClipHeaderState } from './useClipHeader';

type ClipHeaderProps = ClipHeaderActions & {
  blurTarget: BlurTarget;
  clip: Clip;
  header: ClipHeaderState;
  status: Clip['status'];
};

/** When the page scrolls, it shrinks to a slim bar with a small cover. */
export function ClipHeader({ blurTarget, clip, header, status, ...actions }: ClipHeaderProps) {
  const { t } = useTranslation();
  const tint = useDetailHeaderTint(clip.episodeCover || clip.podcastCover, 'episode');
  const date = formatClipDate(clip.createTime, useFormattingLocale());
  const summaryTitle = clip.summary?.title?.trim();
  const title = summaryTitle || t('clips.createdAt', { date });
  const time = formatClipTimeRange(clip, t);
  const column = { left: header.columnInset, right: header.columnInset };
  return (
    <CollapsibleHeader header={header} testID="clip-header">
      <CollapsibleHeaderBackdrop
        artworkColor={tint.artworkColor}
        blurTarget={blurTarget}
        compact={header.compact}
        expandedHeight={header.expandedHeaderHeight}
        progress={header.headerProgress}
        progressEnd={header.collapseDistance}
        tone="episode"
      />
      <View style={[styles.layer, header.sideInsets]}>
        <ExpandedPart header={header} style={[styles.row, column, { top: header.stageTop }]}>
          <View {...header.stageBox} style={styles.open}>
            <ClipStage
              clip={clip}
              date={status === 'done' && summaryTitle ? date : null}
              onOpenEpisode={actions.onOpenEpisode}
              time={time}
              tint={tint}
              title={title}
              titleStyle={header.titleStyle}
            />
          </View>
        </ExpandedPart>
        <Animated.View style={[styles.row, styles.open, column, { top: header.expandedActionTop }, header.actionStyle]}>
          <ExpandedPart header={header}>
            <View {...header.actionRowBox} style={styles.open}>
              <ClipActionBar {...actions} controlStyle={header.actionControlStyle} />
            </View>
          </ExpandedPart>
        </Animated.View>
        <ClipTopBar {...actions} header={header} time={time} title={title} />
        <Animated.View
          style={[
            styles.cover,
            {
              boxShadow: [{ blurRadius: 14, color: tint.coverShadow, offsetX: 0, offsetY: 5 }],
              left: header.expandedCoverLeft,
              top: header.expandedCoverTop,
            },
            header.coverStyle,
          ]}
        >
          <EpisodeArtwork
            episodeImageUrl={clip.episodeCover}
            podcastImageUrl={clip.podcastCover}
            style={styles.artwork}
          />
          <ClipBadge header={header} />
        </Animated.View>
      </View>
    </CollapsibleHeader>
  );
}

function ClipBadge({ header }: { header: ClipHeaderState }) {
  const { colors } = useAppTheme();
  return (
    <Animated.View
      style={[styles.badge, { backgroundColor: colors.accent, borderColor: colors.card }, header.expandedCopyStyle]}
    >
      <ScissorsIcon color={colors.onAccent} size={11} strokeWidth={2.5} />
    </Animated.View>
  );
}

const styles = StyleSheet.create({
  artwork: { borderRadius: CLIP_COVER_RADIUS, height: CLIP_COVER_SIZE, width: CLIP_COVER_SIZE },
  badge: {
    alignItems: 'center',
    borderRadius: 11,
    borderWidth: 2,
    bottom: -5,
    height: 22,
    justifyContent: 'center',
    position: 'absolute',
    right: -5,
    width: 22,
  },
  cover: {
    borderRadius: CLIP_COVER_RADIUS,
    pointerEvents: 'none',
    position: 'absolute',
    zIndex: 3,
  },
  layer: { bottom: 0, pointerEvents: 'box-none', position: 'absolute', top: 0 },
  open: { pointerEvents: 'box-none' },
  row: { position: 'absolute' },
});
