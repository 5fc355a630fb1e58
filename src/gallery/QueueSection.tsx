/*
 * Fills the player's queue with invented entries, to show its sheet at different lengths and the
 * question that a full queue leads to. QueueSection puts the first entries of a constant list into
 * the queue, and OneMore adds the last entry of that list. The two meet only in the player's
 * queue, so what a tap on OneMore does depends on how full the queue is by then.
 */
import type { EpisodeQueueItem } from '@/core/client/records/queue';
import { EpisodeCard } from '@/features/cards/episodes/EpisodeCard';
import { useConfirmQueueOverflow } from '@/features/actions/useConfirmQueueOverflow';
import { usePlayerOverlay } from '@/navigation/PlayerOverlayProvider';
import { EPISODE_QUEUE_CAPACITY } from '@/playback/episodeQueue';
import { usePlayerCommands } from '@/playback/player/usePlayer';
import { AppButton } from '@/ui/Button';
import { useToast } from '@/ui/toast/ToastProvider';
import { Specimen } from './Specimen';

/**
 * Given out in turn by index, so entry 4 has the title of entry 0 again. Long, very short and
 * Japanese titles thus stand next to each other at any longer length.
 */
const titles = [
  'The Clockmaker Who Foretold the Sea, and Everything That Went Wrong on the Night of the Great Storm',
  'Salt',
  '潮の満ち引きはなぜ一日に二回あるのか、港で働く人たちに聞いてみました',
  'Letters from Listeners',
];

/** Entries that no service knows: only a queue of this device takes them. */
const entries: EpisodeQueueItem[] = Array.from({ length: EPISODE_QUEUE_CAPACITY + 1 }, (_, index) => ({
  completed: false,
  duration: index % 4 === 3 ? null : 600 + index * 67,
  expectDuration: null,
  expectTotalBytes: null,
  id: `gallery-${index}`,
  link: '',
  linkType: 'mp3',
  podCover: '',
  podName: index % 5 === 4 ? '' : 'Harbour Notes',
  seq: 900_000 + index,
  time: index % 3 === 1 ? 95 : 0,
  title: titles[index % titles.length]!,
  transcribed: false,
}));
/**
 * The list is one longer than the capacity, so this entry is not among those that fill takes for a
 * queue of up to that size. Its addition is then a new entry and not a repeat.
 */
const oneMore = entries.at(-1)!;

/** The queue's sheet with a queue of any length, and the message of a full queue. */
export function QueueSection() {
  const { openQueue } = usePlayerOverlay();
  const { episodeQueue, replaceEpisodeQueue, setQueueSyncEnabled } = usePlayerCommands();
  const fill = async (count: number) => {
    // The entries have no audio link of their own. They borrow the one of the first episode in the
    // queue, or keep an empty one if the queue is empty.
    const link = episodeQueue[0]?.link ?? '';
    // Has to be finished before the queue is replaced. In the other order, entries that no service
    // knows could become part of a synced queue.
    await setQueueSyncEnabled(false);
    await replaceEpisodeQueue(entries.slice(0, count).map((entry) => ({ ...entry, link })));
  };
  return (
    <>
      <Specimen title={`${episodeQueue.length} in the queue`}>
        <AppButton label="Open the queue" onPress={openQueue} />
        <AppButton label="Twelve on this device" onPress={() => void fill(12)} variant="secondary" />
        <AppButton label="A hundred on this device" onPress={() => void fill(100)} variant="secondary" />
      </Specimen>
      <OneMore />
    </>
  );
}

function OneMore() {
  const toast = useToast();
  const confirmOverflow = useConfirmQueueOverflow();
  const { addEpisodeToQueue } = usePlayerCommands();
  // The first try uses 'reject'. On any result but success the user is asked, with the overflow
  // count of that result, and a yes repeats the call with 'dropTail'. A no ends it without a
  // message.
  const add = async (strategy: 'reject' | 'dropTail' = 'reject'): Promise<void> => {
    // The whole entry goes along as the last argument, because its invented seq cannot be looked
    // up anywhere.
    const result = await addEpisodeToQueue(oneMore.seq, 0, 'playNext', strategy, oneMore);
    if (result.status === 'success') toast('The episode will play next.');
    else if (await confirmOverflow(result.overflowCount)) await add('dropTail');
  };
  return (
    <Specimen column title="A tap plays it next">
      <EpisodeCard onPress={() => void add()} podcastName={oneMore.podName} seq={oneMore.seq} title="One more" />
    </Specimen>
  );
}
