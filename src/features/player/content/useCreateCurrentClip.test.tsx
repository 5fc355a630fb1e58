/*
 * Runs `useCreateCurrentClip` against a mocked router, session and capture service to check when a
 * press captures, when it leads to sign-in and what the label says. The mocked service does not
 * react to a capture, so `feedback` keeps the value a test gave it.
 */
import { act, renderHook } from '@testing-library/react-native';
import { useRouter } from 'expo-router';
import { useAuth } from '@/core/session/AuthProvider';
import '@/locales/i18n';
import { useClipCapturePart } from '@/media-services/clips/clipCaptureContext';
import { useCreateCurrentClip } from './useCreateCurrentClip';

jest.mock('expo-router', () => ({ useRouter: jest.fn() }));
jest.mock('@/core/session/AuthProvider', () => ({ useAuth: jest.fn() }));
jest.mock('@/media-services/clips/clipCaptureContext', () => ({ useClipCapturePart: jest.fn() }));

/**
 * Sets the mocks before rendering, as the hook reads them at once. A null `service` means there is
 * none; an object overrides the ready and idle defaults.
 */
function open(service: object | null, user: object | null = { id: 'mira' }) {
  const capture = jest.fn(() => Promise.resolve());
  const push = jest.fn();
  (useRouter as jest.Mock).mockReturnValue({ push });
  (useAuth as jest.Mock).mockReturnValue({ user });
  (useClipCapturePart as jest.Mock).mockReturnValue(
    service && { canCreate: true, capture, feedback: 'idle', needsProcessing: false, ...service },
  );
  const { result } = renderHook(useCreateCurrentClip);
  return { capture, clip: result.current, push };
}

test('a second tap before the first is answered creates no second clip', async () => {
  const { capture, clip } = open({});
  // Both calls start before the capture settles, and `feedback` stays idle, so only the hook's ref
  // can stop the second. Once it is released, the later call captures again.
  await act(() => Promise.all([clip.createCurrentClip(), clip.createCurrentClip()]));
  expect(capture).toHaveBeenCalledTimes(1);
  await act(() => clip.createCurrentClip());
  expect(capture).toHaveBeenCalledTimes(2);
});

test('signed out, it leads to sign-in, whatever plays', async () => {
  // `canCreate` is false here to prove that the session is checked first.
  const { capture, clip, push } = open({ canCreate: false }, null);
  await clip.createCurrentClip();
  expect(push).toHaveBeenCalledWith('/sign-in');
  expect(capture).not.toHaveBeenCalled();
});

// The last column counts captures: only idle and failed let one through.
test.each([
  ['Create clip', null, 0],
  ['Create clip', { canCreate: false }, 0],
  ['Create clip (needs processing)', { needsProcessing: true }, 1],
  ['Saving...', { feedback: 'saving' }, 0],
  ['Clip saved', { feedback: 'saved' }, 0],
  ['Saved · needs processing', { feedback: 'savedNeedsProcessing', needsProcessing: true }, 0],
  ['Could not save clip', { feedback: 'failed' }, 1],
])('"%s" with %j captures %i', async (label, service, times) => {
  const { capture, clip } = open(service);
  expect(clip.label).toBe(label);
  await clip.createCurrentClip();
  expect(capture).toHaveBeenCalledTimes(times);
});

test('a failed capture rejects and allows another try', async () => {
  const { capture, clip } = open({});
  // Only the first capture fails, so the second call shows that the ref was released.
  capture.mockRejectedValueOnce(new Error('full'));
  await expect(clip.createCurrentClip()).rejects.toThrow('full');
  await clip.createCurrentClip();
  expect(capture).toHaveBeenCalledTimes(2);
});
