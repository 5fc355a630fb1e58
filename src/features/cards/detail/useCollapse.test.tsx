import type { ReactNode } from 'react';
import { act, renderHook, waitFor } from '@testing-library/react-native';
import { MotionContext } from '@/ui/MotionProvider';
import { getAlignedPageOffset } from './collapse';
import { useCollapse } from './useCollapse';

const END = 216;

async function startHeader({ reduceMotion = false, startsCompact = false } = {}) {
  const wrapper = ({ children }: { children: ReactNode }) => (
    <MotionContext value={{ reduceMotion }}>{children}</MotionContext>
  );
  const { result } = renderHook(() => useCollapse(END, startsCompact), { wrapper });
  const scroll = (...offsets: number[]) => act(async () => offsets.forEach(result.current.applyScrollOffset));
  return {
    scroll,
    attach: (offset: number) => result.current.attachScrollOffset(offset),
    jump: () => act(async () => result.current.followJump()),
    shown: () => result.current.headerProgress.get(),
    isCompact: () => result.current.compact,
    mountOffset: () => result.current.getHeaderProgress(),
    scrollY: () => result.current.scrollY.get(),
  };
}

test('the header follows the page between its ends, and only there', async () => {
  const header = await startHeader();
  for (const [offset, progress] of [
    [-30, 0],
    [100, 100],
    [900, END],
    [60, 60],
  ] as const) {
    await header.scroll(offset);
    expect([header.shown(), header.scrollY()]).toEqual([progress, Math.max(0, offset)]);
  }
});

test('a header that starts compact has its pages begin below it, and opens as they scroll up', async () => {
  const header = await startHeader({ startsCompact: true });
  expect([header.isCompact(), header.mountOffset()]).toEqual([true, END]);
  header.attach(END); // another tab, before anything has moved
  await header.scroll(60);
  expect([header.isCompact(), header.shown()]).toEqual([false, 60]);
});

test('it counts as compact shortly before its end', async () => {
  const header = await startHeader();
  await header.scroll(195.9);
  expect(header.isCompact()).toBe(false);
  await header.scroll(196);
  expect(header.isCompact()).toBe(true);
  await header.scroll(195);
  expect(header.isCompact()).toBe(false);
});

test('a page that fits the header takes it over at once', async () => {
  const header = await startHeader();
  await header.scroll(100);
  header.attach(100);
  await header.scroll(90);
  expect(header.shown()).toBe(90);
});

test('a page at its top leaves a compact header alone until it is scrolled to the end, or reaches its top', async () => {
  const header = await startHeader();
  await header.scroll(500);
  header.attach(0);
  await header.scroll(10, 120);
  expect(header.shown()).toBe(END);
  await header.scroll(0);
  expect([header.shown(), header.isCompact()]).toEqual([0, false]);
});

test('a page that was scrolled further meets the header at its end, where the header glides to it', async () => {
  const header = await startHeader();
  await header.scroll(100);
  header.attach(384);
  await header.scroll(380); // upwards: it holds
  expect(header.shown()).toBe(100);
  await header.scroll(390);
  expect(header.isCompact()).toBe(true);
  expect(header.shown()).toBeLessThan(END);
  await waitFor(() => expect(header.shown()).toBe(END));
});

test('reduced motion lets it jump there', async () => {
  const header = await startHeader({ reduceMotion: true });
  await header.scroll(100);
  header.attach(384);
  await header.scroll(390);
  expect(header.shown()).toBe(END);
});

test.each([
  [0, 0, 100, 100],
  [500, 216, 100, 384],
  [50, 100, 100, 100],
  [300, 216, 216, 300],
])('a page at %d that last saw the header at %d goes with it to %d: %d', (offset, seen, progress, aligned) => {
  expect(getAlignedPageOffset(offset, seen, progress)).toBe(aligned);
});

test('an open header that holds still gives way when its page scrolls by itself', async () => {
  const header = await startHeader({ reduceMotion: true });
  header.attach(5000);
  await header.scroll(4000);
  expect(header.shown()).toBe(0);
  await header.jump();
  expect(header.shown()).toBe(END);
  await header.scroll(3000, 80);
  expect(header.shown()).toBe(80);
});
