import ListFilterIcon from 'lucide-react-native/icons/list-filter';
import { useTranslation } from '@/locales/useTranslation';
import { AppText } from '@/ui/AppText';
import { LibrarySelect, type LibrarySelectOption } from '@/ui/toolbar/LibrarySelect';
import { LibraryToolbar } from '@/ui/toolbar/LibraryToolbar';
import { updateLibraryView, useLibraryView } from '../librarySession';
import { useEpisodeTab, type EpisodeViewKind } from './EpisodeLibrary';
import { useEpisodeLibraryFilters, type EpisodeLibraryFilters } from './episodeFilters';
import { EPISODE_TAB_GROUPS, type ChosenEpisodeTab } from './episodeTabs';
import { InboxActions } from './InboxActions';

/** Tab, search and filters of the listener's episodes. */
export function EpisodeToolbar({ view }: { view: EpisodeViewKind }) {
  const { t } = useTranslation();
  const tab = useEpisodeTab(view);
  const { search } = useLibraryView(view);
  const hasFilter = tab === 'Inbox' || tab === 'Updates';
  return (
    <LibraryToolbar
      actions={hasFilter ? <EpisodeFilters tab={tab} /> : undefined}
      category={tab === 'Hidden' ? undefined : tab === 'Uploaded' ? <UploadsLabel /> : <TabSelect value={tab} />}
      onSearch={(query) => updateLibraryView(view, { search: query })}
      placeholder={t(tab === 'Uploaded' ? 'upload.search' : 'library.searchEpisodes')}
      search={search}
    />
  );
}

function UploadsLabel() {
  const { t } = useTranslation();
  return (
    <AppText fits={1} variant="label">
      {t('library.episodeTabs.Uploaded')}
    </AppText>
  );
}

function EpisodeFilters({ tab }: { tab: 'Inbox' | 'Updates' }) {
  if (tab === 'Updates') return <FilterSelect list="updates" />;
  return (
    <>
      <FilterSelect list="inbox" />
      <InboxActions />
    </>
  );
}

function TabSelect({ value }: { value: ChosenEpisodeTab }) {
  const { t } = useTranslation();
  const groups = Object.entries(EPISODE_TAB_GROUPS) as [keyof typeof EPISODE_TAB_GROUPS, readonly ChosenEpisodeTab[]][];
  const options = groups.flatMap(([group, tabs]) =>
    tabs.map((tab) => ({
      group: t(`library.episodeGroups.${group}`),
      label: t(`library.episodeTabs.${tab}`),
      value: tab,
    })),
  );
  return (
    <LibrarySelect
      onChange={(episodeTab) => updateLibraryView('episodes', { episodeTab })}
      options={options}
      title={t('library.episodes')}
      value={value}
    />
  );
}

/** What the listener leaves out of the inbox, or of the updates. */
function FilterSelect({ list }: { list: keyof EpisodeLibraryFilters }) {
  const { t } = useTranslation();
  const [filters, update] = useEpisodeLibraryFilters();
  const value = filters?.[list] ?? 'All';
  const options: LibrarySelectOption[] = [
    { label: t('library.filters.all'), value: 'All' },
    list === 'inbox'
      ? { label: t('library.filters.notInQueue'), value: 'NotInQueue' }
      : { label: t('library.filters.ready'), value: 'Ready' },
  ];
  return (
    <LibrarySelect
      active={value !== 'All'}
      disabled={filters === null}
      icon={ListFilterIcon}
      onChange={(chosen) => update((known) => ({ ...known, [list]: chosen }))}
      options={options}
      title={t('common.filter')}
      value={value}
    />
  );
}
