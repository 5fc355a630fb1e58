import { useContext } from 'react';
import { StyleSheet } from 'react-native';
import ShareIcon from 'lucide-react-native/icons/share';
import StarIcon from 'lucide-react-native/icons/star';
import type { EpisodeRecord } from '@/core/client/records/episodes';
import { CompactTitle } from '@/features/cards/detail/CompactTitle';
import { CompactPart, ExpandedPart } from '@/features/cards/detail/headerParts';
import { useTranslation } from '@/locales/useTranslation';
import {
  COMPACT_COVER_SIZE,
  NAV_CIRCLE_SIZE,
  NAV_GAP,
  getCompactLeadingSlotWidth,
  useDetailTopNavMetrics,
} from '@/ui/header/detailTopNav';
import { DetailTopNavBar } from '@/ui/header/DetailTopNavBar';
import { HeaderCircleButton } from '@/ui/header/HeaderCircleButton';
import { HeaderMoreButton } from '@/ui/header/HeaderMoreButton';
import { spacing } from '@/ui/theme';
import { useAppTheme } from '@/ui/ThemeProvider';
import { EpisodeCompactChatAction } from '../actions/EpisodeActionBar';
import type { EpisodeHeaderActions } from './episodeViewProps';
import { HeaderSlot, HeaderSlotsContext } from './headerSlots';
import type { EpisodeHeaderState } from './useEpisodeHeader';

type EpisodeTopBarProps = { actions: EpisodeHeaderActions; episode: EpisodeRecord; header: EpisodeHeaderState };

/** The open header has star and share here. The small one has the episode's title, play and chat. */
export function EpisodeTopBar({ actions, episode, header }: EpisodeTopBarProps) {
  const { t } = useTranslation();
  const { inset } = useDetailTopNavMetrics();
  const { onChat } = actions;
  return (
    <DetailTopNavBar leadingInset={getCompactLeadingSlotWidth(COMPACT_COVER_SIZE)}>
      <CompactTitle header={header} subtitle={episode.PodName} title={episode.Title ?? t('common.untitledEpisode')} />
      {/* Left of the button for more actions, which stays. */}
      <ExpandedPart header={header} style={[styles.expandedButtons, { right: inset + NAV_CIRCLE_SIZE + NAV_GAP }]}>
        <StarAndShare {...actions} />
      </ExpandedPart>
      <CompactPart header={header} style={styles.compactButtons}>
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
});
