/*
 * Shows a paged list of episodes that can be left and mounted again, then the same list component
 * held in its loading, failed and empty states. The first list gets its pages from a query hook
 * and its memory from the section, so the memory outlives the list when the button unmounts it.
 * The other three get a fixed pages object and no rows, so no request decides what they show.
 */
import { useState } from 'react';
import type { PodcastEpisodeItem } from '@/core/client/records/podcasts';
import { usePages } from '@/core/client/usePages';
import { EpisodeCard } from '@/features/cards/episodes/EpisodeCard';
import { LibraryListSkeleton } from '@/features/cards/LibraryListSkeleton';
import { AppButton } from '@/ui/Button';
import type { ListMemory, ListPlace } from '@/ui/lists/listPlace';
import { PagedList } from '@/ui/lists/PagedList';
import { QueryFeedback } from '@/ui/QueryFeedback';
import { spacing } from '@/ui/theme';
import { PhoneFrame } from './detail/PhoneFrame';
import { Specimen } from './Specimen';

/**
 * The lists built from these have no rows, so the two flags alone tell the cases apart: with
 * neither set, nothing is awaited and nothing went wrong, which is the empty case.
 */
const states = {
  Loading: { isError: false, isPending: true },
  Failed: { isError: true, isPending: false },
  Empty: { isError: false, isPending: false },
};

export function ListsSection() {
  const [isOpen, setOpen] = useState(true);
  // The function is passed and not called, so React runs it on the first render and keeps that one
  // memory. It belongs here and not in EpisodeList, whose own state is lost when it unmounts.
  const [memory] = useState(createMemory);
  return (
    <>
      <Specimen column title="Pages of a podcast's episodes">
        <PhoneFrame>{isOpen && <EpisodeList memory={memory} />}</PhoneFrame>
        <AppButton
          label={isOpen ? 'Leave the list' : 'Return to the same row'}
          onPress={() => setOpen(!isOpen)}
          size="small"
          variant="secondary"
        />
      </Specimen>
      {Object.entries(states).map(([title, state]) => (
        <Specimen column key={title} title={title}>
          <PhoneFrame height={320}>
            <PagedList
              empty={<QueryFeedback />}
              getKey={String}
              pages={{ ...state, refetch: () => Promise.resolve() }}
              placeholder={<LibraryListSkeleton variant="media" />}
              renderItem={() => null}
              rows={[]}
            />
          </PhoneFrame>
        </Specimen>
      ))}
    </>
  );
}

function EpisodeList({ memory }: { memory: ListMemory }) {
  const episodes = usePages(
    '/api/no-auth/podcasts/{podId}/episodes/inf',
    { path: { podId: 'pod-11' }, query: { name: null, sort: 'Newest', type: 'All' } },
    { getKey: ({ id }) => id },
  );
  return (
    <PagedList
      empty={<QueryFeedback />}
      gap={spacing.xs}
      getKey={({ id }) => id}
      memory={memory}
      pages={episodes}
      placeholder={<LibraryListSkeleton />}
      renderItem={renderEpisode}
      rows={episodes.rows}
      testID="gallery-list"
    />
  );
}

/**
 * Defined outside the component, so it stays the same function between renders. The cover field is
 * used only when epCover is null or undefined.
 */
function renderEpisode({ item }: { item: PodcastEpisodeItem }) {
  return <EpisodeCard imageUrl={item.epCover ?? item.cover} seq={item.seq} title={item.title ?? ''} />;
}

/**
 * The place lives in a closure and not in React state, so keep replaces it without a render. Until
 * the first keep, read returns null.
 */
function createMemory(): ListMemory {
  let place: ListPlace | null = null;
  return { read: () => place, keep: (next) => (place = next) };
}
