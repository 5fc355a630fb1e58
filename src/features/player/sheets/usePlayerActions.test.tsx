import { renderHook } from '@testing-library/react-native';
import type { EpisodeDetail, EpisodeRecord } from '@/core/client/records/episodes';
import { useAuth } from '@/core/session/AuthProvider';
import '@/locales/i18n';
import type { PlaybackItem } from '@/playback/playbackItem';
import { usePlayerActions } from './usePlayerActions';

const mockRouter = { dismissTo: jest.fn() };
const mockNavigation = { openContent: jest.fn() };
jest.mock('expo-router', () => ({ useRouter: () => mockRouter }));
jest.mock('@/navigation/contentNavigation', () => ({ useContentNavigation: () => mockNavigation }));
jest.mock('@/features/actions/useEpisodeActions', () => ({ useEpisodeActions: () => ({}) }));
jest.mock('@/core/session/AuthProvider', () => ({ useAuth: jest.fn() }));
jest.mock('@/media-services/offline/offlineContext', () => ({ useOfflineSelector: () => false }));
jest.mock('@/ui/dialogs/ConfirmDialogProvider', () => ({ useAlertDialog: () => jest.fn() }));

const known = { Id: 'ep-1', Indexed: 0, PodSeq: 11, Seq: 1101, Title: 'Tides' } as EpisodeRecord;

function open(episode: Partial<EpisodeRecord> | null, more: Partial<EpisodeDetail> & { user?: null } = {}) {
  const { user = { id: 'mira' }, ...fields } = more;
  (useAuth as jest.Mock).mockReturnValue({ user });
  const record = episode && { ...known, ...episode };
  const result = record && ({ episode: record, starred: false, states: { extra: {} }, ...fields } as EpisodeDetail);
  const props = {
    detail: { episode: record, processingStatus: null, refetch: jest.fn(), result },
    item: { offline: record === null } as PlaybackItem,
    onLeavePlayer: jest.fn(),
    onOpenEpisode: jest.fn(),
  };
  const actions = renderHook(() => usePlayerActions(props, jest.fn())).result.current.flat();
  return { actions, props };
}

const page = ['Go to episode', 'Go to podcast'];
const own = ['Download', 'Star', 'Add to list'];

test.each<[string, Parameters<typeof open>, string[]]>([
  ['an episode', [{}], [...page, 'Share', ...own]],
  ['a private one', [{ Indexed: -1 }], [...page, ...own]],
  ['one without a podcast', [{ PodSeq: 0 }], ['Go to episode', 'Share', ...own]],
  ['a preview', [{}, { isPreview: true }], [...page, 'Share']],
  ['a listener who is signed out', [{}, { user: null }], [...page, 'Share']],
  ['a download', [null], ['Go to episode']],
])('what is offered for %s', (_name, facts, labels) => {
  expect(open(...facts).actions.map(({ label }) => label)).toEqual(labels);
});

test('an upload leads back to where it came from, after the player has closed', () => {
  const { actions, props } = open({ Source: 'Upload' });
  actions.find(({ label }) => label === 'Go to podcast')!.onPress();
  expect(props.onLeavePlayer).toHaveBeenCalled();
  expect(mockRouter.dismissTo).toHaveBeenCalledWith('/upload');
});
