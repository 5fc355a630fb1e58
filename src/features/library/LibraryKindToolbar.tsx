import { useRouter } from 'expo-router';
import ArrowUpDownIcon from 'lucide-react-native/icons/arrow-up-down';
import PlusIcon from 'lucide-react-native/icons/plus';
import { useTranslation } from '@/locales/useTranslation';
import { LibrarySelect } from '@/ui/toolbar/LibrarySelect';
import { getSearchWidth, LibraryToolbar, ToolbarButton } from '@/ui/toolbar/LibraryToolbar';
import { ToolbarSegmentedControl } from '@/ui/toolbar/ToolbarSegmentedControl';
import { EpisodeToolbar } from './episodes/EpisodeToolbar';
import { updateLibraryView, useLibraryView, type LibraryKind } from './librarySession';

/** What each kind of the library can be searched and filtered by. */
export function LibraryKindToolbar({ kind }: { kind: LibraryKind }) {
  switch (kind) {
    case 'episodes':
      return <EpisodeToolbar view="episodes" />;
    case 'podcasts':
      return <PodcastToolbar />;
    case 'lists':
      return <ListToolbar />;
    case 'clips':
      return <ClipToolbar />;
  }
}

function ClipToolbar() {
  return <LibraryToolbar {...useSearch('clips')} />;
}

function PodcastToolbar() {
  const { t } = useTranslation();
  const { podcastFilter, podcastSort, search } = useLibraryView('podcasts');
  return (
    <LibraryToolbar
      {...useSearch('podcasts')}
      actions={
        <LibrarySelect
          active
          icon={ArrowUpDownIcon}
          onChange={(sort) => updateLibraryView('podcasts', { podcastSort: sort })}
          options={[
            { label: t('library.podcastSort.Update'), value: 'Update' },
            { label: t('library.podcastSort.Follow'), value: 'Follow' },
          ]}
          title={t('common.sort')}
          value={podcastSort}
        />
      }
      category={
        <ToolbarSegmentedControl
          accessibilityLabel={t('library.podcasts')}
          onChange={(filter) => updateLibraryView('podcasts', { podcastFilter: filter })}
          options={[
            { label: t('library.filters.all'), value: 'All' },
            { label: t('library.filters.starred'), value: 'Starred' },
            { label: t('library.filters.private'), value: 'Private' },
          ]}
          searchWidth={getSearchWidth(search, 1)}
          value={podcastFilter}
        />
      }
    />
  );
}

function ListToolbar() {
  const { t } = useTranslation();
  const router = useRouter();
  const { listFilter } = useLibraryView('lists');
  return (
    <LibraryToolbar
      {...useSearch('lists')}
      actions={
        <ToolbarButton icon={PlusIcon} label={t('lists.createAction')} onPress={() => router.push('/lists/new')} />
      }
      category={
        <LibrarySelect
          onChange={(filter) => updateLibraryView('lists', { listFilter: filter })}
          options={[
            { label: t('library.filters.all'), value: 'All' },
            { label: t('library.filters.episodes'), value: 'Episodes' },
            { label: t('library.filters.podcasts'), value: 'Podcasts' },
            { label: t('library.filters.clips'), value: 'Clips' },
          ]}
          title={t('library.lists')}
          value={listFilter}
        />
      }
    />
  );
}

function useSearch(kind: 'podcasts' | 'clips' | 'lists') {
  const { t } = useTranslation();
  const { search } = useLibraryView(kind);
  return {
    onSearch: (query: string) => updateLibraryView(kind, { search: query }),
    placeholder: t(`library.search.${kind}`),
    search,
  };
}
