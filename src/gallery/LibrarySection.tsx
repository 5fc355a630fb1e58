/*
 * Shows the library's toolbars, podcast rows, list cards and list icons. The podcasts and lists
 * are read from the server for the current user, so what appears depends on that account, while
 * the toolbars work on local state alone. Presses on rows and cards are handed to a callback that
 * does nothing.
 */
import { useState } from 'react';
import RefreshIcon from 'lucide-react-native/icons/refresh-cw';
import { api } from '@/core/client/apiClient';
import { usePages } from '@/core/client/usePages';
import { ListIconBadge } from '@/features/cards/lists/ListIconBadge';
import { UserListCard } from '@/features/cards/lists/UserListCard';
import { PodcastRow } from '@/features/cards/podcasts/PodcastRow';
import { LibrarySelect } from '@/ui/toolbar/LibrarySelect';
import { LibraryToolbar, ToolbarButton } from '@/ui/toolbar/LibraryToolbar';
import { ToolbarSegmentedControl } from '@/ui/toolbar/ToolbarSegmentedControl';
import { Specimen } from './Specimen';

const ignore = () => {};
/**
 * Label and value are the same word. 'Newest' has to stay among them, because the toolbars start
 * with it.
 */
const orders = ['Newest', 'Oldest'].map((value) => ({ label: value, value }));

/** What the library's pages are made of. */
export function LibrarySection() {
  // Until the lists arrive, or if the read fails, this is an empty array and the two specimens of
  // lists have nothing in them.
  const { data: lists = [] } = api.useQuery('get', '/api/user/lists/all');
  // Rows are told apart by `PodId`, which is also their key further down.
  const { rows: podcasts } = usePages(
    '/api/user/podcasts/inf',
    { query: { name: null, sort: 'Update', type: 'All' } },
    { getKey: ({ PodId }) => PodId },
  );
  // The position decides the look, whatever the podcast's real state: the first row is plain, the
  // second starred, the third private. With only two podcasts there is no private row.
  return (
    <>
      <Toolbars />
      <Specimen column title="Podcasts: plain, starred, private">
        {podcasts.slice(0, 3).map(({ Podcast: podcast, PodId: id }, index) => (
          <PodcastRow
            isFavorite={index === 1}
            isPrivate={index === 2}
            key={id}
            onLongPress={ignore}
            podcast={podcast}
          />
        ))}
      </Specimen>
      <Specimen column title="Lists">
        {lists.slice(0, 4).map((list) => (
          <UserListCard key={list.Id} list={list} onLongPress={ignore} onPress={ignore} />
        ))}
      </Specimen>
      <Specimen title="Their icons">
        {lists.slice(0, 6).map(({ Icon, Id, Type }) => (
          <ListIconBadge icon={Icon} key={Id} size="detail" type={Type} />
        ))}
      </Specimen>
    </>
  );
}

function Toolbars() {
  // One text feeds all three toolbars, so what is typed in one appears in the others.
  const [search, setSearch] = useState('');
  // Shared by the select and the segmented control, so a choice in either moves both. It orders
  // nothing else on the page.
  const [order, setOrder] = useState('Newest');
  // The props that all three toolbars have in common, spread into each so that they differ only in
  // their actions and category.
  const field = { onSearch: setSearch, placeholder: 'Search the library', search };
  return (
    <>
      <Specimen column title="Toolbar: search alone, with an order, with a choice">
        <LibraryToolbar {...field} />
        <LibraryToolbar
          {...field}
          actions={<ToolbarButton icon={RefreshIcon} label="Read again" onPress={ignore} />}
          category={<LibrarySelect onChange={setOrder} options={orders} title="Order" value={order} />}
        />
        <LibraryToolbar
          {...field}
          category={
            <ToolbarSegmentedControl accessibilityLabel="Order" onChange={setOrder} options={orders} value={order} />
          }
        />
      </Specimen>
    </>
  );
}
