/*
 * Shows reading texts, play buttons and processing cards of an episode in a fixed set of states.
 * Two tables drive the page: each entry is spread over default props, so it names only what
 * differs from them. The callbacks do nothing, so a press changes no state here.
 */
import type { EpisodeProcessingStatus } from '@/core/processing/episodeProcessingStatus';
import { EpisodePlayButton } from '@/features/episode/actions/EpisodePlayButton';
import { EpisodeProcessingCard } from '@/features/episode/processing/EpisodeProcessingCard';
import { EpisodeContentText } from '@/ui/reading/EpisodeContentText';
import { SectionKicker } from '@/ui/reading/SectionKicker';
import { TranslatedText } from '@/ui/reading/TranslatedText';
import { Specimen } from './Specimen';

const nothing = () => {};
/**
 * Each key becomes a specimen's title, and its value is spread after the default props, so
 * `loading` or `disabled` given here wins over the false set before it. The numbers of a playback
 * should agree: 150 of 600 is a progress of 25 percent.
 */
const playButtons = {
  Play: { completed: false, playback: null },
  Resume: { completed: false, playback: { time: 150, duration: 600, progress: 25 } },
  Loading: { completed: false, loading: true, playback: null },
  'Nothing to play': { completed: false, disabled: true, playback: null },
};
/**
 * Each entry is laid over a full default status. The empty one therefore shows the defaults
 * themselves, and the one at 62 keeps 'trans-available' and a null error message. An entry that
 * fails has to bring its own message, since the default has none.
 */
const states: Partial<EpisodeProcessingStatus>[] = [
  {},
  { queueStatus: 'waiting' },
  { queueStatus: 'processing', progress: 62 },
  { queueStatus: 'failed', errorMessage: 'The audio could not be read to the end. Please try again.' },
  { queueStatus: 'done' },
  { accessState: 'not-login' },
];

/** Parts of an episode's page. The page itself stands at /episodes/1101. */
export function EpisodePageSection() {
  // A card is titled by its queue status, then by its access state, then as 'not processed', which
  // is how the empty entry gets a name. The index can be the key because the table never changes
  // order. Each play button is drawn twice, first in full and then compact.
  return (
    <>
      <Specimen column title="Text and its translation, in the listener's size">
        <SectionKicker hint="3 points" title="Key takeaways" />
        <EpisodeContentText>The far water is pulled least of all, less than the Earth itself.</EpisodeContentText>
        <TranslatedText>가장 먼 물은 지구보다도 덜 끌립니다.</TranslatedText>
      </Specimen>
      {Object.entries(playButtons).map(([title, state]) => (
        <Specimen key={title} title={title}>
          {[false, true].map((compact) => (
            <EpisodePlayButton
              compact={compact}
              disabled={false}
              key={String(compact)}
              loading={false}
              onPress={nothing}
              seq={0}
              {...state}
            />
          ))}
        </Specimen>
      ))}
      {states.map((state, index) => (
        <Specimen column key={index} title={state.queueStatus ?? state.accessState ?? 'not processed'}>
          <EpisodeProcessingCard
            busy={false}
            onProcess={nothing}
            onProcessExport={nothing}
            onReport={nothing}
            onRetry={nothing}
            signedIn
            status={{
              accessState: 'trans-available',
              errorMessage: null,
              progress: 0,
              queueStatus: 'none',
              ...state,
            }}
          />
        </Specimen>
      ))}
    </>
  );
}
