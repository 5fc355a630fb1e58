import { useState } from 'react';
import { StyleSheet } from 'react-native';
import CheckIcon from 'lucide-react-native/icons/check';
import ShareIcon from 'lucide-react-native/icons/share';
import type { PodcastDetail } from '@/core/client/records/podcasts';
import { CompactTitle } from '@/features/cards/detail/CompactTitle';
import { CompactPart, ExpandedPart } from '@/features/cards/detail/headerParts';
import { AddToListModal } from '@/features/lists/AddToListModal';
import { useTranslation } from '@/locales/useTranslation';
import { AppPressable } from '@/ui/AppPressable';
import { AppText } from '@/ui/AppText';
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
import { useNeutralNavPill } from '@/ui/header/neutralNavPill';
import { radii, spacing, typography } from '@/ui/theme';
import { useAppTheme } from '@/ui/ThemeProvider';
import type { PodcastHeaderState } from './usePodcastHeader';
import { usePodcastMenu } from './usePodcastMenu';
import type { PodcastRelation } from './usePodcastRelation';

type PodcastTopBarProps = { detail: PodcastDetail; header: PodcastHeaderState; relation: PodcastRelation };

/** The large header has the share button here, the small one the name and the follow button. */
export function PodcastTopBar({ detail, header, relation }: PodcastTopBarProps) {
  const { t } = useTranslation();
  const { inset } = useDetailTopNavMetrics();
  const { podcast, episodeCounts } = detail;
  const [isListing, setListing] = useState(false);
  const { groups, share } = usePodcastMenu(detail, relation, () => setListing(true));
  return (
    <>
      <DetailTopNavBar leadingInset={getCompactLeadingSlotWidth(COMPACT_COVER_SIZE)}>
        <CompactTitle
          header={header}
          subtitle={episodeCounts && t('podcast.episodeCount', { count: episodeCounts.total })}
          title={podcast.Name}
        />
        {/* Left of the button for more actions, which stays. */}
        {share && (
          <ExpandedPart header={header} style={[styles.share, { right: inset + NAV_CIRCLE_SIZE + NAV_GAP }]}>
            <HeaderCircleButton accessibilityLabel={t('common.share')} icon={ShareIcon} onPress={share} />
          </ExpandedPart>
        )}
        <CompactPart header={header} style={styles.follow}>
          <FollowPill relation={relation} />
        </CompactPart>
        <HeaderMoreButton groups={groups} />
      </DetailTopNavBar>
      {isListing && <AddToListModal itemId={podcast.Id} onClose={() => setListing(false)} type="Podcasts" />}
    </>
  );
}

function FollowPill({ relation }: { relation: PodcastRelation }) {
  const { colors } = useAppTheme();
  const pill = useNeutralNavPill();
  const { followLabel, isFollowBusy, isFollowing, pressFollow } = relation;
  const look = isFollowing
    ? { backgroundColor: pill.background, borderColor: pill.border }
    : { backgroundColor: colors.foreground, borderColor: colors.foreground };
  const color = isFollowing ? colors.foreground : colors.background;
  return (
    <AppPressable
      accessibilityState={{ busy: isFollowBusy, selected: isFollowing }}
      disabled={isFollowBusy}
      hitSlop={6}
      onPress={pressFollow}
      style={({ pressed }) => [styles.pill, look, (pressed || isFollowBusy) && styles.pressed]}
    >
      {isFollowing && <CheckIcon color={color} size={14} />}
      <AppText fits={1} maxFontSizeMultiplier={1} style={[styles.pillText, { color }]}>
        {followLabel}
      </AppText>
    </AppPressable>
  );
}

const styles = StyleSheet.create({
  share: { bottom: 0, justifyContent: 'center', position: 'absolute', top: 0 },
  follow: { marginHorizontal: NAV_GAP },
  pill: {
    alignItems: 'center',
    borderRadius: radii.pill,
    borderWidth: StyleSheet.hairlineWidth,
    flexDirection: 'row',
    gap: spacing.xxs,
    height: 32,
    justifyContent: 'center',
    paddingHorizontal: 11,
  },
  pillText: { fontFamily: typography.semibold, fontSize: 13, lineHeight: 18 },
  pressed: { opacity: 0.64 },
});
