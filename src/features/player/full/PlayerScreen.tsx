import { useState } from 'react';
import { useTranslation } from 'react-i18next';
import { StyleSheet, View } from 'react-native';
import type { SharedValue } from 'react-native-reanimated';
import type { PlaybackItem } from '@/playback/playbackItem';
import { useEpisodePlayerSelector } from '@/playback/player/usePlayer';
import { useContentNavigation, type LocateParams } from '@/shell/navigation/contentNavigation';
import { AppText } from '@/ui/AppText';
import { getPlayerStackMetrics } from '@/ui/layout/playerStackLayout';
import { Screen } from '@/ui/Screen';
import { ContentOverlayInsetsProvider } from '@/ui/screenInsets';
import { useToastPlacement } from '@/ui/toast/ToastPlacement';
import { usePlaybackSeek } from '../seek/usePlaybackSeek';
import { useEpisodePlaybackTime } from '../seek/usePlaybackTime';
import type { ExpandedPlayer } from '../shell/expandedPlayer';
import type { PlayerMediaSlot } from '../shell/mediaSlot';
import { PlayerActions } from './PlayerActions';
import { PlayerArrangement } from './PlayerArrangement';
import { PlayerCaptionStrip } from './PlayerCaptionStrip';
import { PlayerFrame } from './PlayerFrame';
import { PlayerHeader } from './PlayerHeader';
import { PlayerMedia } from './PlayerMedia';
import { PlayerSeek } from './PlayerSeek';
import { PlayerSheets, type PlayerSheet } from './PlayerSheets';
import { getPlayerSizes } from './playerSizes';
import { PlayerTitle } from './PlayerTitle';
import { QueueControl, SkipControl, SpeedControl, ToggleControl } from './TransportControls';
import { useDismissKeys } from './useDismissKeys';
import { useMediaSlotMeasure } from './useMediaSlotMeasure';
import { usePlayerPage } from './usePlayerPage';

const CAPTION_VARIANTS = { stack: 'stack', split: 'context', theater: 'line' } as const;

type PlayerScreenProps = Pick<ExpandedPlayer, 'layout' | 'stackContentSize'> & {
  /** Open or docked: only then is anything fetched. */
  active: boolean;
  /** False while it stands in an episode's page, which keeps it open. */
  dismissible: boolean;
  /** No page lies over the one under the player. */
  focused: boolean;
  presentation: 'fullscreen' | 'card';
  onClose: () => void;
  onOpenQueue: () => void;
  /** A card grows with its content. */
  onContentHeightChange: (height: number) => void;
  onMediaSlotLayout: (slot: PlayerMediaSlot) => void;
  scrollOffset: SharedValue<number>;
  /** 1 while the player is open; a finger pulls it down. */
  transitionProgress: SharedValue<number>;
};

/** What stands on the open player, whatever its frame. */
export function PlayerScreen(props: PlayerScreenProps) {
  const item = useEpisodePlayerSelector(({ current }) => current);
  return (
    <ContentOverlayInsetsProvider bottom={0}>
      {item ? <EpisodePlayer {...props} item={item} /> : <EmptyPlayer {...props} />}
    </ContentOverlayInsetsProvider>
  );
}

function EmptyPlayer({ active, dismissible, focused, onClose }: PlayerScreenProps) {
  const { t } = useTranslation();
  useDismissKeys(active && focused && dismissible, onClose);
  return (
    <Screen style={styles.transparent}>
      <AppText color="muted">{t('player.empty')}</AppText>
    </Screen>
  );
}

function EpisodePlayer({ item, ...props }: PlayerScreenProps & { item: PlaybackItem }) {
  const { active, dismissible, focused, layout, onClose, onOpenQueue } = props;
  const page = usePlayerPage(item, active);
  const seek = useEpisodeSeek(page.duration);
  const [sheet, setSheet] = useState<PlayerSheet | null>(null);
  const closeSheet = () => setSheet(null);

  const close = () => {
    closeSheet();
    seek.cancel();
    onClose();
  };
  useDismissKeys(active && focused && dismissible, close);
  useToastPlacement({ enabled: active && dismissible });

  const { link } = page;
  const { openContent } = useContentNavigation();
  const openEpisode = (place?: LocateParams) => {
    if (!link) return;
    close();
    openContent({ ...link, params: { ...link.params, ...place } });
  };
  const locate = () => openEpisode({ follow: '1', locate: String(Math.floor(seek.currentTime.get())) });

  const hasCaption = layout === 'stack' && (page.captionKind !== null || Boolean(page.error));
  const stack = getPlayerStackMetrics({ ...props.stackContentSize, hasCaption });
  const sizes = getPlayerSizes(layout, stack);
  const isCompact = layout === 'theater';
  const measure = useMediaSlotMeasure(props.onMediaSlotLayout);

  return (
    <PlayerFrame
      {...props}
      header={
        <PlayerHeader
          hasCloseButton={props.presentation === 'fullscreen'}
          onClose={close}
          onOpenEpisode={link && (() => openEpisode())}
          page={page}
        />
      }
      onDismiss={close}
      seekGesture={seek.gesture}
    >
      <View {...measure.body} collapsable={false}>
        <PlayerArrangement
          layout={layout}
          regions={{
            media: <PlayerMedia artworkSize={stack.artworkSize} item={item} layout={layout} slot={measure.slot} />,
            title: <PlayerTitle isCentered={layout === 'stack'} item={item} onPress={link && (() => openEpisode())} />,
            caption: (
              <PlayerCaptionStrip
                onLocate={locate}
                page={page}
                preview={seek.preview}
                variant={CAPTION_VARIANTS[layout]}
              />
            ),
            seek: (
              <PlayerSeek isCompact={isCompact} onOpenOutline={() => setSheet('outline')} page={page} seek={seek} />
            ),
            speed: <SpeedControl onPress={() => setSheet('speed')} sizes={sizes} />,
            back: <SkipControl direction="back" sizes={sizes} />,
            toggle: <ToggleControl sizes={sizes} />,
            forward: <SkipControl direction="forward" sizes={sizes} />,
            queue: <QueueControl onPress={onOpenQueue} sizes={sizes} />,
            actions: <PlayerActions isCompact={isCompact} page={page} sizes={sizes} />,
          }}
          stackGap={stack.gap}
        />
      </View>
      <PlayerSheets onClose={closeSheet} open={sheet} page={page} />
    </PlayerFrame>
  );
}

function useEpisodeSeek(duration: number) {
  return usePlaybackSeek({
    currentTime: useEpisodePlaybackTime(),
    duration,
    seekTo: useEpisodePlayerSelector((player) => player.seekTo),
    seekBy: useEpisodePlayerSelector((player) => player.seekBy),
    disabled: useEpisodePlayerSelector(({ status }) => status.loading),
  });
}

const styles = StyleSheet.create({ transparent: { backgroundColor: 'transparent' } });
