import { useEffect, useImperativeHandle, useLayoutEffect, useMemo, useState, type RefObject } from 'react';
import type { GestureResponderEvent, View } from 'react-native';
import { systemClock } from '@/core/clock';
import { useEpisodePlayerPresentation } from '@/playback/presentation/playerPresentation';
import { useSameFunctions } from '@/ui/rendering/useSameFunctions';
import { ReaderContext } from '../reader/ReaderContext';
import type { SelectionTarget } from '../reader/readerState';
import type { ReadingPlaces, StoredPlace } from '../reader/readingPosition';
import { createTranscriptReader } from '../reader/transcriptReader';
import { useReadEpisode } from '../readEpisode';
import type { TranscriptLocateRequest } from '../transcriptLocate';
import type { EpisodeTranscriptSectionProps } from './transcriptPageProps';
import { TranscriptScreen, type TranscriptScreenProps } from './TranscriptScreen';

type OpenTranscriptProps = Omit<TranscriptScreenProps, 'canPlay'> &
  Pick<
    EpisodeTranscriptSectionProps,
    'initialContentOffset' | 'locateRequest' | 'onJump' | 'onLocated' | 'onPlay' | 'scrollControllerRef'
  > & {
    onReady: () => void;
    pageView: RefObject<View | null>;
    places: ReadingPlaces;
    storedPlace: StoredPlace | null;
  };

const onNextFrame = (task: () => void) => void requestAnimationFrame(task);

/** Renders with every tick of the player and passes it on to the reader. `TranscriptScreen` doesn't render then. */
export function OpenTranscript({
  initialContentOffset = 0,
  locateRequest = null,
  onJump,
  onLocated,
  onPlay,
  onReady,
  pageView,
  places,
  scrollControllerRef,
  storedPlace,
  ...screen
}: OpenTranscriptProps) {
  const { alignment, daiStatus, seq, source, toPlayingTime } = useReadEpisode();
  const { liveTime, playing } = useEpisodePlayerPresentation(seq, source);
  const isLoaded = liveTime >= 0;
  const facts = {
    alignment,
    chapters: screen.chapters,
    currentPlayingSeconds: isLoaded ? liveTime : null,
    daiStatus,
    isPlaying: isLoaded && playing,
    locateRequest,
    text: screen.text,
    toPlayingTime,
  };
  const callbacks = useSameFunctions({
    onJump: (offset: number) => onJump?.(offset),
    onLocated: (request: TranscriptLocateRequest) => onLocated?.(request),
  });
  const { onPlay: play } = useSameFunctions({ onPlay });
  const [reader] = useState(() => {
    const services = { ...callbacks, clock: systemClock, onNextFrame, onReady, places };
    return createTranscriptReader(services, facts, { storedPlace, offset: initialContentOffset });
  });
  useImperativeHandle(scrollControllerRef, () => ({ scrollToOffset: reader.scrollToOffset }), [reader]);
  useLayoutEffect(() => reader.update(facts));
  useEffect(() => () => reader.stop(), [reader]);

  const page = useMemo(
    () => ({
      reader,
      onPlay: play,
      chooseAt: (target: SelectionTarget, { nativeEvent: { pageX, pageY } }: GestureResponderEvent) =>
        pageView.current?.measureInWindow((x, y) =>
          reader.choose(target, pageX || pageY ? { anchorX: pageX - x, anchorY: pageY - y } : null),
        ),
    }),
    [pageView, play, reader],
  );
  return (
    <ReaderContext value={page}>
      <TranscriptScreen {...screen} canPlay={play !== undefined} />
    </ReaderContext>
  );
}
