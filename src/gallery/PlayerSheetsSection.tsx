/*
 * Opens the sheets of the player from buttons outside it. Speed and chapters run on local state
 * and constant data, so they work while nothing plays. The actions for an episode need a real
 * item: the section selects the current one from the player and leaves that specimen out while
 * there is none.
 */
import { useState } from 'react';
import { PlayerAIActionButton } from '@/features/player/content/PlayerAIActionButton';
import { buildPlayerChapters } from '@/features/player/content/playerChapters';
import { usePlayerEpisodeDetail } from '@/features/player/content/usePlayerEpisodeDetail';
import { PlaybackSpeedSheet } from '@/features/player/sheets/PlaybackSpeedSheet';
import { PlayerMoreActions } from '@/features/player/sheets/PlayerMoreActions';
import { PlayerOutlineSheet } from '@/features/player/sheets/PlayerOutlineSheet';
import type { PlaybackItem } from '@/playback/playbackItem';
import { useEpisodePlayerSelector } from '@/playback/player/usePlayer';
import { AppText } from '@/ui/AppText';
import { AppButton } from '@/ui/Button';
import { useToast } from '@/ui/toast/ToastProvider';
import { Specimen } from './Specimen';

/**
 * Each entry brings another shape: with and without a summary, marked as an ad, with a long title,
 * in Japanese, without a title, and with hours in its time. The last one starts at 1:02:30, which
 * is 3750 seconds and so still below the 4200 given as the last argument. Built once at module
 * load, so the sheet gets the same array on each render.
 */
const chapters = buildPlayerChapters(
  [
    { time: '0:00', title: 'A harbour at four in the morning', summary: 'Waiting for the boats with a thermos.' },
    { time: '3:10', title: 'Two bulges, one moon', summary: 'Why high water comes twice a day.' },
    { time: '9:45', title: 'A word from our sponsors', hasAds: true },
    {
      time: '12:00',
      title: 'The clockmaker who could foretell the sea from a room full of brass wheels, pulleys and one long wire',
      summary:
        'For a hundred years tide tables came out of a machine. We visit the last one that still turns, and the woman who oils it every spring before the festival.',
    },
    { time: '31:20', title: '潮の満ち引きを測る' },
    { time: '48:05' },
    { time: '1:02:30', title: 'Letters', summary: 'You asked about rivers that run backwards.' },
  ],
  null,
  4200,
);

/** All sheets of the full player, for the current episode. */
export function PlayerSheetsSection() {
  const item = useEpisodePlayerSelector(({ current }) => current);
  // The key gives each episode a new EpisodeSpecimen. Without it, state held by the components
  // below would pass from one episode to the next.
  return (
    <>
      <SpeedSpecimen />
      <OutlineSpecimen />
      {item && <EpisodeSpecimen item={item} key={item.id} />}
    </>
  );
}

function SpeedSpecimen() {
  // One rate serves both kinds of media, so a speed chosen for an episode is also the one the
  // YouTube sheet opens with.
  const [rate, setRate] = useState(1);
  const [open, setOpen] = useState<'audio' | 'youtube' | null>(null);
  // Kept apart from open, because closing sets that to null. The sheet stays mounted and still
  // needs a media type while it is not visible.
  const [mediaType, setMediaType] = useState<'audio' | 'youtube'>('audio');
  // Returns the handler for one type. Both states are set in the same event, so React renders them
  // together and the sheet does not open with the type used before.
  const show = (type: 'audio' | 'youtube') => () => {
    setMediaType(type);
    setOpen(type);
  };
  return (
    <Specimen title="Speed">
      <AppText testID="gallery-rate">{`${rate}`}</AppText>
      <AppButton label="Speed of an episode" onPress={show('audio')} variant="secondary" />
      <AppButton label="Speed on YouTube" onPress={show('youtube')} variant="secondary" />
      <PlaybackSpeedSheet
        mediaType={mediaType}
        onChange={setRate}
        onClose={() => setOpen(null)}
        rate={rate}
        visible={open !== null}
      />
    </Specimen>
  );
}

function OutlineSpecimen() {
  const [isOpen, setOpen] = useState(false);
  // An index into chapters. Starting at 1 puts the mark on the second chapter, with others before
  // and after it.
  const [current, setCurrent] = useState(1);
  return (
    <Specimen title="Chapters">
      <AppButton label="Outlines" onPress={() => setOpen(true)} variant="secondary" />
      <PlayerOutlineSheet
        chapters={chapters}
        currentIndex={current}
        onClose={() => setOpen(false)}
        onSelect={({ index }) => {
          // Choosing a chapter only moves the mark and closes the sheet; the player is not asked
          // to seek, since these chapters belong to no episode.
          setCurrent(index);
          setOpen(false);
        }}
        visible={isOpen}
      />
    </Specimen>
  );
}

function EpisodeSpecimen({ item }: { item: PlaybackItem }) {
  const toast = useToast();
  // Asked for here and handed to both components, so the button and the menu work from the same
  // detail.
  const detail = usePlayerEpisodeDetail(item, true);
  return (
    <Specimen title={item.title}>
      <PlayerAIActionButton detail={detail} iconSize={20} item={item} onOfflinePress={() => toast('Not offline')} />
      <PlayerMoreActions
        active
        detail={detail}
        item={item}
        onLeavePlayer={() => {}}
        onOpenEpisode={() => toast('Opens the episode')}
      />
    </Specimen>
  );
}
