import { notifyAccountChanged } from '@/core/accountChanges';
import { createLibraryMemory, restartLibraryList, updateLibraryView, useLibrarySession } from './librarySession';

const getView = (kind: 'episodes' | 'podcasts') => useLibrarySession.getState().views[kind];
const place = { rowKey: 'ep-1101', shift: 12, offset: 640 };

afterEach(() => notifyAccountChanged('mira', null));

test('each list is found as it was left', () => {
  const lists = getView('episodes');
  updateLibraryView('podcasts', { podcastSort: 'Follow' });
  createLibraryMemory('podcasts').keep(place);
  expect(getView('podcasts')).toMatchObject({ podcastSort: 'Follow', place });
  expect(getView('episodes')).toBe(lists);

  restartLibraryList('podcasts', { search: 'sea' });
  expect(getView('podcasts')).toMatchObject({ podcastSort: 'Follow', place: null, search: 'sea' });
});

test('another account starts anew, and a list of the last one writes nothing into it', () => {
  const memory = createLibraryMemory('episodes');
  updateLibraryView('episodes', { search: 'tides' });
  notifyAccountChanged('mira', 'theo');
  memory.keep(place);
  expect(getView('episodes')).toMatchObject({ search: '', place: null });
});
