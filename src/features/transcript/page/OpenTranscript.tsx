import { useEffect, useImperativeHandle, useLayoutEffect, useMemo, useState, type RefObject } from 'react';
import type { GestureResponderEvent, View } from 'react-native';
import { systemClock } from '@/core/clock';
import { useLatestCallbacks } from '@/ui/rendering/useLatestCallbacks';
import { ReaderContext } from '../reader/ReaderContext';
import type { SelectionTarget } from '../reader/readerState';
import type { StoredPlace } from '../reader/readingPosition';
import { createTranscriptReader } from '../reader/transcriptReader';
import type { TranscriptLocateRequest } from '../transcriptLocate';
import type { TranscriptPageProps } from './transcriptPageProps';
import { TranscriptScreen, type TranscriptScreenProps } from './TranscriptScreen';

type OpenTranscriptProps = Omit<TranscriptScreenProps, 'canPlay'> &
  Pick<
    TranscriptPageProps,
    | 'currentPlayingSeconds'
    | 'initialContentOffset'
    | 'isPlaying'
    | 'locateRequest'
    | 'onJump'
    | 'onLocated'
    | 'onPlay'
    | 'places'
    | 'scrollControllerRef'
    | 'toPlayingTime'
  > & { onReady: () => void; pageView: RefObject<View | null>; storedPlace: StoredPlace | null };

const onNextFrame = (task: () => void) => void requestAnimationFrame(task);

/** Renders with every tick of the player and passes it on to the reader. `TranscriptScreen` doesn't render then. */
export function OpenTranscript({
  currentPlayingSeconds,
  initialContentOffset = 0,
  isPlaying,
  locateRequest = null,
  onJump,
  onLocated,
  onPlay,
  onReady,
  pageView,
  places,
  scrollControllerRef,
  storedPlace,
  toPlayingTime,
  ...screen
}: OpenTranscriptProps) {
  const { alignment, chapters, daiStatus, text } = screen;
  const facts = {
    alignment,
    chapters,
    currentPlayingSeconds,
    daiStatus,
    isPlaying,
    locateRequest,
    text,
    toPlayingTime,
  };
  const callbacks = useLatestCallbacks({
    onJump: (offset: number) => onJump?.(offset),
    onLocated: (request: TranscriptLocateRequest) => onLocated?.(request),
    onPlay: (seconds: number) => onPlay?.(seconds),
  });
  const [reader] = useState(() => {
    const services = { ...callbacks, clock: systemClock, onNextFrame, onReady, places };
    return createTranscriptReader(services, facts, { storedPlace, offset: initialContentOffset });
  });
  useImperativeHandle(scrollControllerRef, () => ({ scrollToOffset: reader.scrollToOffset }), [reader]);
  useLayoutEffect(() => reader.update(facts));
  useEffect(() => () => reader.stop(), [reader]);

  const canPlay = onPlay !== undefined;
  const page = useMemo(
    () => ({
      reader,
      onPlay: canPlay ? callbacks.onPlay : undefined,
      chooseAt: (target: SelectionTarget, { nativeEvent: { pageX, pageY } }: GestureResponderEvent) =>
        pageView.current?.measureInWindow((x, y) =>
          reader.choose(target, pageX || pageY ? { anchorX: pageX - x, anchorY: pageY - y } : null),
        ),
    }),
    [callbacks, canPlay, pageView, reader],
  );
  return (
    <ReaderContext value={page}>
      <TranscriptScreen {...screen} canPlay={canPlay} />
    </ReaderContext>
  );
}
