import { ClipLibrary } from './clips/ClipLibrary';
import { EpisodeLibrary } from './episodes/EpisodeLibrary';
import type { LibraryFrame } from './LibraryList';
import type { LibraryKind } from './librarySession';
import { ListLibrary } from './lists/ListLibrary';
import { PodcastLibrary } from './podcasts/PodcastLibrary';

/** The list of one kind, in the Library tab or on a page of its own. */
export function LibraryKindList({ kind, frame }: { kind: LibraryKind; frame: LibraryFrame }) {
  switch (kind) {
    case 'episodes':
      return <EpisodeLibrary frame={frame} view="episodes" />;
    case 'podcasts':
      return <PodcastLibrary frame={frame} />;
    case 'clips':
      return <ClipLibrary frame={frame} />;
    case 'lists':
      return <ListLibrary frame={frame} />;
  }
}
