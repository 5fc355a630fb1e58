/*
 * Tests the two notices that only turn reports into toasts. The service's reports come from a
 * captured listener, while the episode failures go through the real channels. Both tests read the
 * messages from one shared array, which is emptied before each test together with a reset of the
 * app state.
 */
import { act, render } from '@testing-library/react-native';
import { i18n } from '@/locales/i18n';
import {
  notifyEpisodeAudioLoadFailed,
  notifyEpisodeAudioLoadTimeout,
  notifyEpisodeFeedUnavailable,
} from '@/playback/failureChannels';
import { EpisodeUnavailableNotice } from './EpisodeUnavailableNotice';
import { ServiceUnreachableNotice } from './ServiceUnreachableNotice';

const mockToasts: string[] = [];
const mockShowToast = (message: string) => void mockToasts.push(message);
jest.mock('@/ui/toast/ToastProvider', () => ({ useToast: () => mockShowToast }));
let mockAppState = 'active';
jest.mock('@/platform/appState', () => ({ getAppState: () => mockAppState }));
/**
 * Holds the listener of the latest subscription. A notice must be rendered before this can be
 * called.
 */
let mockReport: (isReachable: boolean) => void;
jest.mock('@/core/client/reachability', () => ({
  getServiceHost: () => 'api.example',
  subscribeServiceReachability: (listener: typeof mockReport) => {
    mockReport = listener;
    return () => {};
  },
}));

beforeEach(() => {
  mockAppState = 'active';
  // Emptied in place, because `mockShowToast` keeps writing to this same array.
  mockToasts.length = 0;
});

test('each outage shows one toast, once the app is in front', async () => {
  render(<ServiceUnreachableNotice />);
  // Nothing is shown in the background, and the outage must not count as told.
  mockAppState = 'background';
  mockReport(false);
  expect(mockToasts).toHaveLength(0);
  mockAppState = 'active';
  mockReport(false);
  // Gives the notice a new `t` in the middle of an outage. If it subscribed again for that, the
  // next report would show a second toast.
  await act(() => i18n.changeLanguage('ja'));
  mockReport(false);
  await act(() => i18n.changeLanguage('en'));
  expect(mockToasts).toEqual([expect.stringContaining('api.example')]);
  // Ends the outage, so the failure after it is a new one and brings the total to 2.
  mockReport(true);
  mockReport(false);
  expect(mockToasts).toHaveLength(2);
});

test('a failed episode shows the reason, with the audio host if it is known', () => {
  render(<EpisodeUnavailableNotice />);
  act(() => {
    notifyEpisodeFeedUnavailable('ep-1');
    notifyEpisodeAudioLoadTimeout({ episodeId: 'ep-1', audioHost: 'audio.example' });
    // Without a host, the text must not name one.
    notifyEpisodeAudioLoadFailed({ episodeId: 'ep-1', audioHost: undefined });
    // The fourth report comes in the background, so only three messages are expected.
    mockAppState = 'background';
    notifyEpisodeFeedUnavailable('ep-1');
  });
  expect(mockToasts).toEqual([
    expect.stringContaining('deleted by the podcast host'),
    expect.stringContaining('connect to audio.example'),
    expect.stringMatching(/^Failed to load audio\./),
  ]);
});
