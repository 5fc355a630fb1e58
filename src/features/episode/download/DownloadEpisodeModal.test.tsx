import { act, fireEvent, screen } from '@testing-library/react-native';
import { api } from '@/core/client/apiClient';
import type { EpisodeRecord } from '@/core/client/records/episodes';
import { useOfflineSelector, type OfflineValue } from '@/media-services/offline/offlineContext';
import { ConfirmDialogProvider } from '@/ui/dialogs/ConfirmDialogProvider';
import { renderInApp } from '../../../../test/renderInApp';
import { DownloadEpisodeModal } from './DownloadEpisodeModal';

jest.mock('@/core/client/apiClient', () => ({ api: { useQuery: jest.fn() } }));
jest.mock('@/media-services/offline/offlineFiles', () => ({ isStored: (path?: string) => path === 'whole.mp3' }));
jest.mock('@/media-services/offline/offlineContext', () => ({ useOfflineSelector: jest.fn() }));

const translations = { Japanese: null, Korean: { status: 'done' }, Spanish: { status: 'processing' } };

async function open(episode: Partial<EpisodeRecord> = {}, stored: object | null = null, download?: object) {
  const offline = {
    downloads: new Map(download ? [['ep-1', download]] : []),
    downloadEpisode: jest.fn(() => new Promise<never>(() => {})),
    getEpisode: () => stored,
    resumeDownload: jest.fn(() => new Promise<never>(() => {})),
  };
  (useOfflineSelector as jest.Mock).mockImplementation((select) => select(offline as unknown as OfflineValue));
  (api.useQuery as jest.Mock).mockImplementation((_method, _path, _request, { enabled }) => ({
    data: enabled ? translations : undefined,
  }));
  const record = { Id: 'ep-1', LinkType: 'mp3', Title: 'Tides', Transcribed: true, ...episode } as EpisodeRecord;
  await renderInApp(
    <ConfirmDialogProvider>
      <DownloadEpisodeModal episode={record} onClose={() => {}} transcriptToken="key" />
    </ConfirmDialogProvider>,
  );
  return offline;
}

const choice = (name: string) => screen.getByRole('checkbox', { name });
const press = (name: string) => act(async () => void fireEvent.press(screen.getByRole('button', { name })));
const getSelection = ({ downloadEpisode }: Awaited<ReturnType<typeof open>>) =>
  (downloadEpisode.mock.calls as unknown as [{ selection: object }][])[0]?.[0].selection;

test('a translation goes with its text: without it none is sent, and it does not come back by itself', async () => {
  const offline = await open();
  expect(screen.queryByRole('checkbox', { name: 'Japanese' })).toBeNull();
  fireEvent.press(choice('Korean'));
  fireEvent.press(choice('Original text'));
  expect(screen.getByText('Select original text to download translations')).toBeTruthy();
  expect(choice('Korean')).toBeDisabled();
  fireEvent.press(choice('Original text'));
  expect(choice('Korean')).not.toBeChecked();
  fireEvent.press(choice('Korean'));
  await press('Download');
  expect(getSelection(offline)).toEqual({ audio: true, text: true, translations: ['Korean'] });
});

test('of a YouTube episode only the text can be kept', async () => {
  const offline = await open({ LinkType: 'YouTube' });
  expect(choice('Audio')).toBeDisabled();
  expect(screen.getByText('YouTube audio cannot be downloaded')).toBeTruthy();
  await press('Download');
  expect(getSelection(offline)).toEqual({ audio: false, text: true, translations: [] });
});

test('what is stored cannot be chosen again', async () => {
  await open({}, { audio: { path: 'whole.mp3' }, textPath: 'text.json', translations: { Korean: 'ko.json' } });
  expect(screen.getAllByText('Stored offline')).toHaveLength(3);
  expect(screen.getByRole('button', { name: 'Download selected items' })).toBeDisabled();
});

test('audio whose file has gone from the disk can be downloaded again', async () => {
  const offline = await open({}, { audio: { path: 'gone.mp3' }, textPath: 'text.json', translations: {} });
  expect(choice('Audio')).toBeChecked();
  await press('Download selected items');
  expect(getSelection(offline)).toMatchObject({ audio: true });
});

test('a paused download is resumed, with its choices as they were', async () => {
  const offline = await open({}, null, { error: null, progress: null, state: 'paused' });
  expect(choice('Audio')).toBeDisabled();
  await press('Resume download');
  expect(offline.resumeDownload).toHaveBeenCalledWith('ep-1');
});

test('a running download shows how far its audio is', async () => {
  const progress = { asset: 'audio', bytesWritten: 428, itemCount: 2, itemIndex: 2, totalBytes: 1000 };
  await open({}, null, { error: null, progress, state: 'downloading' });
  expect(screen.getByText('Downloading audio · 2/2')).toBeTruthy();
  expect(screen.getByText('42%')).toBeTruthy();
  expect(screen.queryByRole('button', { name: 'Download' })).toBeNull();
});
