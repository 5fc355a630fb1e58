import { HomeFeedSkeleton } from '@/features/discovery/home/HomeFeedSkeleton';
import type { ReactElement } from 'react';
import { AccessTokenListSkeleton } from '@/ui/placeholders/AccessTokenListSkeleton';
import { AccountSkeleton } from '@/ui/placeholders/AccountSkeleton';
import { ChatMessagesSkeleton } from '@/ui/placeholders/ChatMessagesSkeleton';
import { CollectionDetailSkeleton } from '@/ui/placeholders/CollectionDetailSkeleton';
import { CollectionListSkeleton } from '@/ui/placeholders/CollectionListSkeleton';
import { ConnectionsSkeleton } from '@/ui/placeholders/ConnectionsSkeleton';
import { DetailSkeleton } from '@/ui/placeholders/DetailSkeleton';
import { EpisodeDetailSkeleton } from '@/ui/placeholders/EpisodeDetailSkeleton';
import { ExportTaskListSkeleton } from '@/ui/placeholders/ExportTaskListSkeleton';
import { LibraryListSkeleton, type LibraryListSkeletonVariant } from '@/ui/placeholders/LibraryListSkeleton';
import { SettingsSkeleton } from '@/ui/placeholders/SettingsSkeleton';
import { TextContentSkeleton } from '@/ui/placeholders/TextContentSkeleton';
import { Specimen } from './Specimen';

const rows: LibraryListSkeletonVariant[] = ['episode', 'media', 'list', 'option', 'clip', 'history'];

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
