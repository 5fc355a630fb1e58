import { StyleSheet } from 'react-native';
import CrosshairIcon from 'lucide-react-native/icons/crosshair';
import PauseIcon from 'lucide-react-native/icons/pause';
import PlayIcon from 'lucide-react-native/icons/play';
import ScissorsIcon from 'lucide-react-native/icons/scissors';
import ShareIcon from 'lucide-react-native/icons/share';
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
import { useAppTheme } from '@/ui/ThemeProvider';
import type { ClipHeaderActions } from './clipHeaderActions';
import type { ClipHeaderState } from './useClipHeader';

type ClipTopBarProps = ClipHeaderActions & { header: ClipHeaderState; time: string; title: string };

/** The open header has the share button here. The small one has the clip's title, play and locate. */
export function ClipTopBar({ header, time, title, ...actions }: ClipTopBarProps) {
  const { t } = useTranslation();
  const { colors } = useAppTheme();
  const { inset } = useDetailTopNavMetrics();
  const { moreActionGroups, onLocate, onPlay, onShare, playing, playLoading } = actions;
  return (
    <DetailTopNavBar leadingInset={getCompactLeadingSlotWidth(COMPACT_COVER_SIZE)}>
      <CompactTitle header={header} subtitle={time} subtitleIcon={ScissorsIcon} title={title} />
      {onShare && (
        <ExpandedPart
          header={header}
          // Left of the button for more actions, which stays.
          style={[styles.share, { right: inset + (moreActionGroups ? NAV_CIRCLE_SIZE + NAV_GAP : 0) }]}
        >
          <HeaderCircleButton
            accessibilityLabel={t('common.share')}
            icon={ShareIcon}
            onPress={onShare}
            testID="clip-share-open"
          />
        </ExpandedPart>
      )}
      <CompactPart header={header} style={styles.buttons}>
        {onPlay && (
          <HeaderCircleButton
            accessibilityLabel={t(playing ? 'player.pause' : 'clips.detail.review')}
            icon={playing ? PauseIcon : PlayIcon}
            iconFill={colors.foreground}
            iconSize={15}
            loading={playLoading}
            onPress={onPlay}
          />
        )}
        <HeaderCircleButton accessibilityLabel={t('clips.detail.locate')} icon={CrosshairIcon} onPress={onLocate} />
      </CompactPart>
      {moreActionGroups && <HeaderMoreButton groups={moreActionGroups} testID="clip-more" />}
    </DetailTopNavBar>
  );
}

const styles = StyleSheet.create({
  buttons: { alignItems: 'center', flexDirection: 'row', gap: NAV_GAP, marginHorizontal: NAV_GAP },
  share: { bottom: 0, justifyContent: 'center', position: 'absolute', top: 0 },
});
