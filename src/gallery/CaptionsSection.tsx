/*
 * Shows one caption component in its states, with a single variant picked at the top and handed to
 * each of them. The props they share come from `quiet`; each specimen then overrides what makes
 * its state, so the spread has to stay in front of the explicit props. Only the first specimen
 * moves: two buttons step an index through a fixed list of sentences.
 */
import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import type { PlayerCaptionVariant } from '@/features/player/content/caption/CaptionFrame';
import { PlayerCaption } from '@/features/player/content/PlayerCaption';
import type { PlayerChapter } from '@/features/player/content/playerChapters';
import { AppButton } from '@/ui/Button';
import { Choice } from './GalleryControls';
import { Specimen } from './Specimen';

/**
 * Short, long and Japanese lines follow each other, so that stepping through them changes the
 * length and the script of the text.
 */
const sentences = [
  'The tide is a wave as wide as an ocean.',
  'It has two crests, one under the moon and one on the far side of the Earth, and we turn beneath them both.',
  'So most harbours see high water twice a day.',
  '潮の満ち引きは、海と同じくらい広い波です。月の下と、その反対側に山がひとつずつあります。',
  'Not all of them do.',
];

/**
 * Given only to the specimen for dragging; all others keep the null from `quiet`. Its index 2 fits
 * the `chapterCount` of 12 there.
 */
const chapter: PlayerChapter = {
  end: 400,
  index: 2,
  mayContainAds: false,
  start: 200,
  summary: 'Why a harbour sees high water twice a day, and why some see it only once.',
  title: 'Two bulges, one moon',
};

/**
 * The neutral base: no error, no preview and no sentence. A specimen that passes just a `kind`
 * therefore shows that kind with nothing else on top of it.
 */
const quiet = {
  chapterCount: 12,
  inDynamicRange: false,
  onLocate: () => {},
  previewChapter: null,
  processingProgress: 42.6,
  sentence: null,
};
/**
 * Lacks `onRetry` on purpose of the type: each failure adds its own, once a function, once a
 * function while `retrying` is true, and once null.
 */
const failure = { message: 'This media could not be played. Sonivex retried with a stable source.', retrying: false };

/** The strip of the full player in all its states. */
export function CaptionsSection() {
  const [variant, setVariant] = useState<PlayerCaptionVariant>('stack');
  // Starting at 1 gives the first view a neighbour on both sides, sentences 0 and 2. The buttons
  // are disabled at 0 and 4, which keeps the index in range; at these ends the missing neighbour
  // is simply undefined.
  const [index, setIndex] = useState(1);
  const strip = { ...quiet, variant };
  return (
    <>
      <Choice onChange={setVariant} value={variant} values={['stack', 'context', 'line']} />
      <Specimen column title="Rolls from sentence to sentence">
        <PlayerCaption
          {...strip}
          kind="caption"
          nextSentence={sentences[index + 1]}
          previousSentence={sentences[index - 1]}
          sentence={sentences[index] ?? null}
          sentenceIndex={index}
        />
        <View style={styles.buttons}>
          <AppButton disabled={index === 0} label="Back" onPress={() => setIndex(index - 1)} variant="secondary" />
          <AppButton
            disabled={index === sentences.length - 1}
            label="On"
            onPress={() => setIndex(index + 1)}
            variant="secondary"
          />
        </View>
      </Specimen>
      <Specimen column title="While the seek bar is dragged">
        <PlayerCaption {...strip} kind="caption" previewChapter={chapter} />
      </Specimen>
      <Specimen column title="Nothing to read yet">
        <PlayerCaption {...strip} kind="loading" />
        <PlayerCaption {...strip} kind="processing" />
        <PlayerCaption {...strip} kind="aligning" />
      </Specimen>
      <Specimen column title="Nothing to read here">
        <PlayerCaption {...strip} kind="locked" />
        <PlayerCaption {...strip} kind="unaligned" />
        <PlayerCaption {...strip} inDynamicRange kind="caption" />
      </Specimen>
      <Specimen column title="Failures">
        <PlayerCaption {...strip} error={{ ...failure, onRetry: () => {} }} kind="loading" />
        <PlayerCaption {...strip} error={{ ...failure, onRetry: () => {}, retrying: true }} kind="loading" />
        <PlayerCaption {...strip} error={{ ...failure, onRetry: null }} kind="loading" />
      </Specimen>
    </>
  );
}

const styles = StyleSheet.create({ buttons: { flexDirection: 'row', gap: 12 } });
