/*
 * Tests the notice together with a small badge that reads the same capture context, so that the
 * toast and the lasting mark can be compared. The toast, the app state, the router and the player
 * are replaced by mocks that write to shared arrays and variables. The first test feeds one
 * mounted tree a series of clip lists, so each step depends on the ids that the notice remembers
 * from the steps before.
 */
import { render, screen } from '@testing-library/react-native';
import { Text } from 'react-native';
import '@/locales/i18n';
import {
  CaptureContext,
  useClipsNeedAttention,
  type ClipCaptureValue,
} from '@/media-services/clips/clipCaptureContext';
import type { PendingClip } from '@/media-services/clips/clipRecords';
import { ClipAttentionNotice } from './ClipAttentionNotice';

const mockToasts: string[] = [];
/**
 * One function for all renders, because the notice lists `showToast` among the dependencies of its
 * effect. The prefix `mock` lets Jest's hoisted factories refer to it.
 */
const mockShowToast = (message: string) => void mockToasts.push(message);
jest.mock('@/ui/toast/ToastProvider', () => ({ useToast: () => mockShowToast }));
let mockAppState = 'active';
jest.mock('@/platform/appState', () => ({ getAppState: () => mockAppState }));
/**
 * The router and the player write to the same array, so the test can check their order.
 */
const mockSteps: string[] = [];
jest.mock('expo-router', () => ({ useRouter: () => ({ push: (path: string) => mockSteps.push(path) }) }));
jest.mock('@/navigation/PlayerOverlayProvider', () => ({
  usePlayerOverlay: () => ({ closePlayerAndQueue: () => mockSteps.push('close the player') }),
}));
/**
 * Replaced with the notice's own callback when it subscribes, so a call stands for a tap.
 */
let mockTapNotification = () => {};
jest.mock('@/media-services/clips/clipNotifications', () => ({
  CLIP_ATTENTION_URL: '/library/clips',
  subscribeClipAttentionTaps(open: () => void) {
    mockTapNotification = open;
    return () => {};
  },
}));

const Badge = () => <Text>{useClipsNeedAttention() ? 'needs attention' : 'fine'}</Text>;

test('a clip that fails in the foreground shows one toast; clips that failed before the start show only the badge', () => {
  const app = (states: Record<string, PendingClip['state']>, isPendingRead = true) => {
    const pending = Object.entries(states).map(([requestId, state]) => ({ requestId, state }) as PendingClip);
    return (
      <CaptureContext.Provider value={{ pending, isPendingRead } as ClipCaptureValue}>
        <ClipAttentionNotice />
        <Badge />
      </CaptureContext.Provider>
    );
  };
  // This list counts as not read yet. The notice ignores it, so the next one is still its first.
  const { rerender } = render(app({}, false));
  // The first list that was read: `a` is remembered without a toast.
  rerender(app({ a: 'failed', b: 'pending' }));
  expect(mockToasts).toEqual([]);
  screen.getByText('needs attention');
  // `a` is known, `b` and `c` are new, so the count in the toast is 2.
  rerender(app({ a: 'failed', b: 'failed', c: 'failed' }));
  expect(mockToasts).toEqual(['2 clips need attention in your library.']);

  mockAppState = 'background';
  // `d` is remembered although no toast can show now. That is why it stays silent below.
  rerender(app({ d: 'failed' }));
  mockAppState = 'active';
  // `b` left the list and is pending again, but its id stays remembered. Its next failure is not
  // new either.
  rerender(app({ b: 'pending' }));
  screen.getByText('fine');
  rerender(app({ b: 'failed', d: 'failed' }));
  expect(mockToasts).toHaveLength(1);
});

test('a tapped notification opens the clips, and not below an open player', () => {
  render(<ClipAttentionNotice />);
  mockTapNotification();
  // The order matters: a page pushed first would open below the player.
  expect(mockSteps).toEqual(['close the player', '/library/clips']);
});
