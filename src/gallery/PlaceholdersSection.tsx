/*
 * Renders loading placeholders with no data behind them: first the list skeleton in each of the
 * listed row variants, then the skeletons of whole pages. Two tables hold the content, and the
 * component walks them in order and puts each entry into a titled Specimen. A further placeholder
 * needs an entry in a table and no change to the component.
 */
import type { ReactElement } from 'react';
import { AccessTokenListSkeleton } from '@/features/account/developer/AccessTokenList';
import { AccountSkeleton } from '@/features/account/AccountScreen';
import { ChatMessagesSkeleton } from '@/features/ask/chat/screen/ChatMessagesSkeleton';
import { LibraryListSkeleton, type LibraryListSkeletonVariant } from '@/features/cards/LibraryListSkeleton';
import { HomeFeedSkeleton } from '@/features/discovery/home/HomeFeedSkeleton';
import { EpisodeDetailSkeleton } from '@/features/episode/view/EpisodeDetailSkeleton';
import { ConnectionsSkeleton } from '@/features/export/connections/ConnectionsSkeleton';
import { ExportTaskListSkeleton } from '@/features/export/tasks/ExportTaskListSkeleton';
import { CollectionDetailSkeleton } from '@/features/library/collections/CollectionPage';
import { CollectionListSkeleton } from '@/features/library/collections/CollectionsScreen';
import { DetailSkeleton } from '@/features/library/lists/detail/DetailSkeleton';
import { SettingsSkeleton } from '@/ui/settings/SettingsSkeleton';
import { TextContentSkeleton } from '@/ui/skeleton/TextContentSkeleton';
import { Specimen } from './Specimen';

/**
 * The type rejects a misspelt variant, but it does not report one that is added to the union and
 * left out here.
 */
const rows: LibraryListSkeletonVariant[] = ['episode', 'media', 'list', 'option', 'clip', 'history'];

/**
 * The elements are created once, when the module loads, and reused on each render, which works
 * because none of them needs a value from the component. Each key is both the title and the React
 * key. Object.entries returns such text keys in the order they are written, so this is also the
 * order on the screen.
 */
const pages: Record<string, ReactElement> = {
  Home: <HomeFeedSkeleton />,
  Collections: <CollectionListSkeleton />,
  Collection: <CollectionDetailSkeleton />,
  Episode: <EpisodeDetailSkeleton />,
  Podcast: <DetailSkeleton variant="podcast" />,
  List: <DetailSkeleton variant="list" />,
  'Shared list': <DetailSkeleton variant="shared-list" />,
  Text: <TextContentSkeleton />,
  Chat: <ChatMessagesSkeleton />,
  Settings: <SettingsSkeleton />,
  Account: <AccountSkeleton />,
  Connections: <ConnectionsSkeleton />,
  'Export tasks': <ExportTaskListSkeleton />,
  'Access tokens': <AccessTokenListSkeleton />,
};

/**
 * The two loops give React two separate arrays of children, so a key has to be unique only within
 * its own table.
 */
export function PlaceholdersSection() {
  return (
    <>
      {rows.map((variant) => (
        <Specimen column key={variant} title={`Rows: ${variant}`}>
          <LibraryListSkeleton count={2} variant={variant} />
        </Specimen>
      ))}
      {Object.entries(pages).map(([title, placeholder]) => (
        <Specimen column key={title} title={title}>
          {placeholder}
        </Specimen>
      ))}
    </>
  );
}
