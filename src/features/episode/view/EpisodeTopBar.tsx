import { useContext } from 'react';
import { useTranslation } from 'react-i18next';
import { StyleSheet } from 'react-native';
import ShareIcon from 'lucide-react-native/icons/share';
import StarIcon from 'lucide-react-native/icons/star';
import type { EpisodeRecord } from '@/core/client/records/episodes';
import { AppText } from '@/ui/AppText';
import { getCompactLeadingSlotWidth, NAV_CIRCLE_SIZE, NAV_GAP, useDetailTopNavMetrics } from '@/ui/header/detailTopNav';
import { DetailTopNavBar } from '@/ui/header/DetailTopNavBar';
import { HeaderCircleButton } from '@/ui/header/HeaderCircleButton';
import { HeaderMoreButton } from '@/ui/header/HeaderMoreButton';
import { spacing, typography } from '@/ui/theme';
import { useAppTheme } from '@/ui/ThemeProvider';
import { EpisodeCompactChatAction } from '../actions/EpisodeActionBar';
import type { EpisodeHeaderActions } from './episodeViewProps';
import { CompactPart, ExpandedPart } from '@/features/cards/detail/headerParts';
import { HeaderSlot, HeaderSlotsContext } from './headerSlots';
import { COMPACT_COVER_SIZE, type EpisodeHeaderState } from './useEpisodeHeader';

type EpisodeTopBarProps = { actions: EpisodeHeaderActions; episode: EpisodeRecord; header: EpisodeHeaderState };

/** Open, it offers star and share; collapsed, it names the episode and offers play and chat. */
export function EpisodeTopBar({ actions, episode, header }: EpisodeTopBarProps) {
  const { t } = useTranslation();
  const { inset } = useDetailTopNavMetrics();
  const { onChat } = actions;
  return (
    <DetailTopNavBar leadingInset={getCompactLeadingSlotWidth(COMPACT_COVER_SIZE)}>
      <CompactPart header={header} isTouchable={false} style={styles.identity}>
        <AppText maxFontSizeMultiplier={1.3} numberOfLines={1} style={styles.title}>
          {episode.Title ?? t('common.untitledEpisode')}
        </AppText>
        {Boolean(episode.PodName) && (
          <AppText color="muted" maxFontSizeMultiplier={1.2} numberOfLines={1} variant="caption">
            {episode.PodName}
          </AppText>
        )}
      </CompactPart>
      {/* Left of the button for more actions, which stays. */}
      <ExpandedPart header={header} style={[styles.expandedButtons, { right: inset + NAV_CIRCLE_SIZE + NAV_GAP }]}>
        <StarAndShare {...actions} />
      </ExpandedPart>
      <CompactPart header={header} isTouchable style={styles.compactButtons}>
        <HeaderSlot name="compactPlayButton" />
        {onChat && <EpisodeCompactChatAction onPress={onChat} />}
      </CompactPart>
      <MoreButton />
    </DetailTopNavBar>
  );
}

function MoreButton() {
  const { moreActionGroups } = useContext(HeaderSlotsContext);
  return <HeaderMoreButton groups={moreActionGroups} testID="episode-more" />;
}

function StarAndShare({ onShareEpisode, onToggleStar, starLoading, starred }: EpisodeHeaderActions) {
  const { t } = useTranslation();
  const { colors } = useAppTheme();
  return (
    <>
      {onToggleStar && (
        <HeaderCircleButton
          accessibilityLabel={t(starred ? 'episode.starred' : 'episode.star')}
          accessibilityState={{ selected: starred }}
          icon={StarIcon}
          iconColor={starred ? colors.starred : colors.foreground}
          iconFill={starred ? colors.starred : 'none'}
          loading={starLoading}
          onPress={onToggleStar}
          testID="episode-star"
        />
      )}
      {onShareEpisode && (
        <HeaderCircleButton
          accessibilityLabel={t('common.share')}
          icon={ShareIcon}
          onPress={onShareEpisode}
          testID="episode-share"
        />
      )}
    </>
  );
}

const styles = StyleSheet.create({
  compactButtons: { alignItems: 'center', flexDirection: 'row', gap: 4, marginHorizontal: spacing.xxs },
  expandedButtons: {
    alignItems: 'center',
    bottom: 0,
    flexDirection: 'row',
    gap: NAV_GAP,
    justifyContent: 'flex-end',
    position: 'absolute',
    top: 0,
  },
  identity: { flex: 1, minWidth: 0 },
  title: { fontFamily: typography.bold, fontSize: 14.5, lineHeight: 18 },
});
