/*
 * Shows the player's small controls with fixed props, and a seek bar that works without any audio.
 * The toggles, icons and running title get constants, with a handler that does nothing where one
 * is needed. Each SeekBar keeps its own time in a shared value, and a seek writes there instead of
 * to a player, so moving one bar leaves the others where they are.
 */
import { useSharedValue } from 'react-native-reanimated';
import { ClipNeedsProcessingIcon } from '@/features/player/controls/ClipNeedsProcessingIcon';
import { PlaybackToggle } from '@/features/player/controls/PlaybackToggle';
import { SkipIntervalIcon } from '@/features/player/controls/SkipIntervalIcon';
import { MarqueeTitle } from '@/features/player/mini/MarqueeTitle';
import { PlaybackSeekBar } from '@/features/player/seek/PlaybackSeekBar';
import { usePlaybackSeek } from '@/features/player/seek/usePlaybackSeek';
import { useAppTheme } from '@/ui/ThemeProvider';
import { Specimen } from './Specimen';

/**
 * In seconds and without gaps: each entry starts where the one before it ends, and the last ends
 * at 600, the default duration of SeekBar. If one changes, the other has to follow. The dynamic
 * entry, from 180 to 210, is the ad.
 */
const CHAPTERS = [
  { start: 0, end: 180, dynamic: false },
  { start: 180, end: 210, dynamic: true },
  { start: 210, end: 420, dynamic: false },
  { start: 420, end: 600, dynamic: false },
];

/** The player's components, without an episode. The player itself is above every page. */
export function PlayerControlsSection() {
  const { colors } = useAppTheme();
  const nothing = () => {};
  return (
    <>
      <Specimen title="Toggle: paused, playing, loading">
        <PlaybackToggle loading={false} onPress={nothing} playing={false} />
        <PlaybackToggle loading={false} onPress={nothing} playing />
        <PlaybackToggle loading onPress={nothing} playing={false} />
      </Specimen>
      <Specimen title="Icons">
        <SkipIntervalIcon color={colors.foreground} direction="back" seconds={15} />
        <SkipIntervalIcon color={colors.foreground} direction="forward" seconds={30} />
        <ClipNeedsProcessingIcon color={colors.foreground} />
      </Specimen>
      <Specimen column title="Seek bar: plain, with chapters and an ad, without a length">
        <SeekBar />
        <SeekBar segments={CHAPTERS} />
        <SeekBar duration={0} />
      </Specimen>
      <Specimen column title="A title that does not fit">
        <MarqueeTitle
          active
          text={'Every harbour on this coast keeps a ledger of the ships that never came in. '.repeat(3)}
        />
      </Specimen>
    </>
  );
}

/**
 * The default applies only when duration is left out. The explicit 0 of the third bar passes
 * through and gives the bar without a length.
 */
function SeekBar({ duration = 600, segments }: { duration?: number; segments?: typeof CHAPTERS }) {
  // 250 lies within the third entry of CHAPTERS, 210 to 420, so passed, current and coming
  // chapters can be seen together.
  const currentTime = useSharedValue(250);
  const seekTo = async (time: number) => currentTime.set(time);
  const seek = usePlaybackSeek({
    currentTime,
    duration,
    // The step is added to the time at the moment of the call, not at the last render: at 250 a
    // step of 30 sets 280, and a second one sets 310 even without a render between them.
    seekBy: (step) => seekTo(currentTime.get() + step),
    seekTo,
  });
  return <PlaybackSeekBar seek={seek} segments={segments} />;
}
