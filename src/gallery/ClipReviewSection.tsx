/*
 * Renders the reader card and the queue row of a clip review from fixed data, without running a
 * review. Both work the same way: the JSX sets neutral defaults, and an entry from a table is
 * spread after them to make one state. The chosen tab is the only thing that changes, and all
 * reader cards share it.
 */
import { useState, type ComponentProps } from 'react';
import { View } from 'react-native';
import type { Clip, ClipPlaybackMetadata } from '@/core/client/records/clips';
import { ClipReviewQueueItem } from '@/features/clips/review/queue/ClipReviewQueueItem';
import { ClipReviewReaderCard } from '@/features/clips/review/reader/ClipReviewReaderCard';
import type { ReaderTab } from '@/features/clips/review/reader/readerContent';
import { Specimen } from './Specimen';

/**
 * One takeaway in English and one in Japanese, so both scripts appear in the same list.
 */
const takeaways = [
  'Slack water is the short pause in which the stream stops before it turns.',
  '潮が止まるのは、満潮の瞬間とは限りません。港の形によって一時間以上ずれることもあります。',
];
const content = 'That little extra takes fifty minutes, day after day.\n\nI watched it happen this morning.';
/**
 * The cast is needed because only three fields are filled in. The compiler will not report a field
 * that a card starts to read and that is absent here, so add it by hand.
 */
const clip = { id: 1, content, summary: { title: null, takeaways } } as Clip;

type Card = Partial<ComponentProps<typeof ClipReviewReaderCard>>;
/**
 * Each name is the title and the key of its specimen. An entry lists only what departs from the
 * defaults, which have no clip, no errors and a point of 130; 'Loading' thus has no clip because
 * it names none. The last entry uses a single space as content, which is blank to a reader yet not
 * an empty string.
 */
const cards: [name: string, card: Card][] = [
  ['Takeaways and text', { clip }],
  ['Text alone, no episode to open', { clip: { ...clip, summary: null }, onLocate: null, point: 3723 }],
  ['The clip does not play', { clip, clipReviewError: 'This clip could not be played. Please try again.' }],
  ['Loading', { detailLoading: true, point: null }],
  ['Loading has failed', { detailError: true }],
  ['Nothing to read', { clip: { ...clip, content: ' ', summary: null } }],
];

const metadata: ClipPlaybackMetadata = {
  id: 1,
  title: 'When the harbour holds its breath, and why nobody on the quay ever notices',
  cover: null,
  point: 130,
  podcastName: 'Harbour Notes',
  episodeTitle: 'How Tides Keep Time',
};
/**
 * In the order that the specimen's title gives. The last row is empty, so it keeps the default
 * null `look` and has no metadata at all. The rows are never reordered, which makes the index good
 * enough as a key.
 */
const rows: Partial<ComponentProps<typeof ClipReviewQueueItem>>[] = [
  { look: { loading: false, playing: true }, metadata },
  { look: { loading: true, playing: false }, metadata },
  { metadata },
  { metadata, skipped: true },
  {},
];

/** The parts of a clip review in their states. The whole is at "/clip-review" once a review runs. */
export function ClipReviewSection() {
  // Passed to each card as `preferredTab`, so a switch in one card reaches all the others.
  const [tab, setTab] = useState<ReaderTab>('summary');
  const nothing = () => {};
  return (
    <>
      {cards.map(([name, card]) => (
        <Specimen column key={name} title={name}>
          <View style={{ height: 230 }}>
            <ClipReviewReaderCard
              clip={null}
              clipReviewError={null}
              detailError={false}
              detailLoading={false}
              onLocate={nothing}
              onRetryDetail={nothing}
              onRetryPlayback={nothing}
              onTabChange={setTab}
              point={130}
              preferredTab={tab}
              sharesDrag={false}
              {...card}
            />
          </View>
        </Specimen>
      ))}
      <Specimen column title="Queue: playing, loading, another, skipped, without details">
        {rows.map((row, index) => (
          <ClipReviewQueueItem disabled={false} key={index} look={null} onPress={nothing} skipped={false} {...row} />
        ))}
      </Specimen>
    </>
  );
}
