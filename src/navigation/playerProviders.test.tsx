import { act, renderHook } from '@testing-library/react-native';
import type { ReactNode } from 'react';
import { notifyAccountChanged } from '@/core/accountChanges';
import { PlayerDockProvider, usePlayerDock, useRegisterPlayerDock, type PlayerDockRect } from './PlayerDockProvider';
import { PlayerOverlayProvider, usePlayerOverlay, usePlayerSurface } from './PlayerOverlayProvider';

test('another account finds everything closed; a first sign-in leaves it open', () => {
  const useOverlay = () => ({
    ...usePlayerOverlay(),
    playerOpen: usePlayerSurface('playerOpen'),
    queueOpen: usePlayerSurface('queueOpen'),
    youtubeMiniVideoVisible: usePlayerSurface('youtubeMiniVideoVisible'),
  });
  const { result } = renderHook(useOverlay, { wrapper: PlayerOverlayProvider });
  act(() => {
    result.current.openPlayer();
    result.current.openQueue();
    result.current.toggleYoutubeMiniVideo();
    result.current.toggleYoutubeMiniVideo();
  });
  const open = { playerOpen: true, queueOpen: true, youtubeMiniVideoVisible: false };
  act(() => notifyAccountChanged(null, 'mira'));
  expect(result.current).toMatchObject(open);
  act(() => notifyAccountChanged('mira', null));
  expect(result.current).toMatchObject({ playerOpen: false, queueOpen: false });
});

test('opening the queue does not draw the player again', () => {
  const readPlayer = jest.fn(() => [usePlayerOverlay(), usePlayerSurface('playerOpen')] as const);
  const { result } = renderHook(readPlayer, { wrapper: PlayerOverlayProvider });
  act(() => result.current[0].openQueue());
  expect(readPlayer).toHaveBeenCalledTimes(1);
});

test('the page that came last has the player, and only that page gives it back', () => {
  const rect = { x: 0, y: 0, width: 400, height: 600 };
  const wide = { ...rect, width: 500 };
  let pages: { first: PlayerDockRect | null; second: PlayerDockRect | null } = { first: rect, second: null };
  function Page({ place }: { place: PlayerDockRect | null }) {
    useRegisterPlayerDock(place, place !== null);
    return null;
  }
  const wrapper = ({ children }: { children: ReactNode }) => (
    <PlayerDockProvider>
      <Page place={pages.first} />
      <Page place={pages.second} />
      {children}
    </PlayerDockProvider>
  );
  const { result, rerender } = renderHook(usePlayerDock, { wrapper });
  const show = (change: Partial<typeof pages>) => {
    pages = { ...pages, ...change };
    rerender(undefined);
    return result.current;
  };
  expect(result.current).toMatchObject({ docked: false, frame: rect });
  act(() => result.current.setEpisodeLoaded(true));
  expect(result.current.docked).toBe(true);

  const before = result.current;
  expect(show({ first: { ...rect } })).toBe(before);
  expect(show({ second: wide }).frame).toEqual(wide);
  expect(show({ first: null }).frame).toEqual(wide);
  expect(show({ second: null })).toMatchObject({ docked: false, frame: null });
});
