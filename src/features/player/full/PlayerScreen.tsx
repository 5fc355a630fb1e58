import { memo, useState } from 'react';
import { StyleSheet, useWindowDimensions } from 'react-native';
import type { SharedValue } from 'react-native-reanimated';
import { useTranslation } from '@/locales/useTranslation';
import { useContentNavigation, type LocateParams } from '@/navigation/contentNavigation';
import type { PlaybackItem } from '@/playback/playbackItem';
import { useEpisodePlayerSelector } from '@/playback/player/usePlayer';
import { AppText } from '@/ui/AppText';
import { useDismissKeys } from '@/ui/keyboard/useDismissKeys';
import { useSameFunctions } from '@/ui/rendering/useSameFunctions';
import { Screen } from '@/ui/Screen';
import { ContentOverlayInsetsProvider, useInsetsOrNone } from '@/ui/screenInsets';
import { useToastPlacement } from '@/ui/toast/ToastPlacement';
import { useSpokenName } from '@/ui/useSpokenName';
import { usePlaybackLook } from '../controls/usePlaybackLook';
import { usePlaybackSeek } from '../seek/usePlaybackSeek';
import { useEpisodePlaybackTime } from '../seek/usePlaybackTime';
import { usePlayerSheet } from '../sheets/usePlayerSheet';
import type { ExpandedPlayer } from '../shell/expandedPlayer';
import type { PlayerMediaSlot } from '../shell/media/mediaSlot';
import { PlayerBody } from './PlayerBody';
import { PlayerFrame } from './PlayerFrame';
import { PlayerHeader } from './PlayerHeader';
import { PlayerSheets, type PlayerSheet } from './PlayerSheets';
import { useMediaSlotMeasure } from './useMediaSlotMeasure';
import { usePlayerPage } from './usePlayerPage';

type PlayerScreenProps = Pick<ExpandedPlayer, 'layout' | 'stackContentSize'> & {
  /** Open or docked. Data is fetched only then. */
  active: boolean;
  /** False while it is docked in an episode's page, which keeps it open. */
  dismissible: boolean;
  /** The page behind the player is the current one. */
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

/** The content of the open player, in a card or full screen. */
export const PlayerScreen = memo(function PlayerScreen(props: PlayerScreenProps) {
  const item = useEpisodePlayerSelector(({ current }) => current);
  return (
    <ContentOverlayInsetsProvider bottom={0}>
      {item ? <EpisodePlayer {...props} item={item} /> : <EmptyPlayer {...props} />}
    </ContentOverlayInsetsProvider>
  );
});

function EmptyPlayer({ active, dismissible, focused, onClose }: PlayerScreenProps) {
  const { t } = useTranslation();
  useDismissKeys(onClose, active && focused && dismissible);
  return (
    <Screen style={styles.transparent}>
      <AppText color="muted">{t('player.empty')}</AppText>
    </Screen>
  );
}

function EpisodePlayer({ item, ...props }: PlayerScreenProps & { item: PlaybackItem }) {
  const { active, dismissible, focused, layout, onClose, onOpenQueue } = props;
  const page = usePlayerPage(item, active);
  useSpokenName(active ? item.title : null);
  const seek = useEpisodeSeek(page.duration);
  const [pictureEnd, setPictureEnd] = useState(0);
  const measure = useMediaSlotMeasure((slot) => {
    props.onMediaSlotLayout(slot);
    setPictureEnd(Math.round(slot.y + slot.height));
  });
  const [sheet, setSheet] = usePlayerSheet<PlayerSheet>(active);
  const { openContent } = useContentNavigation();

  const close = () => {
    setSheet(null);
    seek.cancel();
    onClose();
  };
  const openPage = (place?: LocateParams) => {
    const { link } = page;
    if (!link) return;
    close();
    openContent({ ...link, params: { ...link.params, ...place } });
  };
  const commands = useSameFunctions({
    close,
    closeSheet: () => setSheet(null),
    locate: () => openPage({ follow: '1', locate: String(Math.floor(seek.currentTime.get())) }),
    openEpisode: () => openPage(),
    openOutline: () => setSheet('outline'),
    openQueue: onOpenQueue,
    openSpeed: () => setSheet('speed'),
  });
  useDismissKeys(commands.close, active && focused && dismissible);
  // Over the picture: at the window's edge, a toast would cover the button that was just pressed. Beside a card, the
  // shell's own place is free.
  const { height } = useWindowDimensions();
  const bottomInset = useInsetsOrNone().bottom;
  useToastPlacement({
    bottom: pictureEnd > 0 ? height - bottomInset - pictureEnd : 0,
    enabled: active && props.presentation === 'fullscreen',
  });

  return (
    <PlayerFrame
      {...props}
      header={
        <PlayerHeader
          active={active}
          commands={commands}
          hasCloseButton={props.presentation === 'fullscreen'}
          page={page}
        />
      }
      onDismiss={commands.close}
      seekGesture={seek.gesture}
    >
      <PlayerBody
        commands={commands}
        layout={layout}
        measure={measure}
        page={page}
        seek={seek}
        stackContentSize={props.stackContentSize}
      />
      <PlayerSheets onClose={commands.closeSheet} open={sheet} page={page} />
    </PlayerFrame>
  );
}

function useEpisodeSeek(duration: number) {
  return usePlaybackSeek({
    currentTime: useEpisodePlaybackTime(),
    duration,
    seekTo: useEpisodePlayerSelector((player) => player.seekTo),
    seekBy: useEpisodePlayerSelector((player) => player.seekBy),
    disabled: usePlaybackLook().loading,
  });
}

const styles = StyleSheet.create({ transparent: { backgroundColor: 'transparent' } });
