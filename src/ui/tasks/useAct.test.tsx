/*
 * Checks which presses `useAct` lets through, what it shows as running and how it tells a failure.
 * Each test renders the hook alone, presses through `act` and ends the tasks by hand, so that the
 * state in between can be seen. Time comes from a fake clock, and notices go to a mock instead of
 * a dialog.
 */
import { act as inReact, renderHook } from '@testing-library/react-native';
import { NavigationContext } from 'expo-router/react-navigation';
import type { PropsWithChildren } from 'react';
import '@/locales/i18n';
import { useAct, type PressedPage } from './useAct';

/**
 * Jest lifts `jest.mock` above the imports and lets its factory refer to outer variables only if
 * their names begin with `mock`.
 */
const mockAlert = jest.fn();
jest.mock('../dialogs/ConfirmDialogProvider', () => ({ useAlertDialog: () => mockAlert }));
/**
 * Stands still until a test moves it, so presses without a step in between count as a double
 * press. It is not set back between tests; only differences matter.
 */
let now = 0;
beforeEach(() => {
  jest.clearAllMocks();
  jest.spyOn(performance, 'now').mockImplementation(() => now);
});

/** A task that ends when the test says so. */
function createTask() {
  let finish!: (error?: Error) => void;
  const end = new Promise<void>((resolve, reject) => (finish = (error) => (error ? reject(error) : resolve())));
  // Each run returns the same promise, so a task that has been finished ends at once when it is
  // run again.
  return { run: jest.fn((_page: PressedPage) => end), finish: (error?: Error) => inReact(async () => finish(error)) };
}

test('a press shows at once that it runs, and a second one does nothing, whatever else was pressed', async () => {
  const { result } = renderHook(() => useAct());
  const [star, play] = [createTask(), createTask()];
  inReact(() => result.current.act('star', star.run));
  inReact(() => result.current.act('play', play.run));
  // Without a question, the task starts within the press itself, so both keys are there without
  // waiting.
  expect(result.current.running).toEqual(['star', 'play']);
  inReact(() => result.current.act('star', star.run));
  expect(star.run).toHaveBeenCalledTimes(1);
  await star.finish();
  expect(result.current.running).toEqual(['play']);
  inReact(() => result.current.act('star', star.run)); // still the same double press
  expect(star.run).toHaveBeenCalledTimes(1);
  // Goes past the 500 ms in which a further press on the same key is ignored after a success.
  now += 1000;
  inReact(() => result.current.act('star', star.run));
  expect(star.run).toHaveBeenCalledTimes(2);
});

test('where only one may run, every other press does nothing meanwhile', async () => {
  const { result } = renderHook(() => useAct({ onlyOne: true }));
  const [first, second] = [createTask(), createTask()];
  inReact(() => result.current.act('notion', first.run));
  inReact(() => result.current.act('readwise', second.run));
  expect(second.run).not.toHaveBeenCalled();
});

test('a second press does not close the question of the first', async () => {
  const { result } = renderHook(() => useAct());
  const task = jest.fn();
  let answer!: (isSure: boolean) => void;
  const ask = jest.fn(() => new Promise<boolean>((resolve) => (answer = resolve)));
  const press = () => inReact(() => result.current.act('process', task, { ask }));
  press();
  press();
  // The key is held from the first press on, so the second asks nothing, yet it does not show as
  // running before a "yes".
  expect([ask.mock.calls.length, result.current.running]).toEqual([1, []]);
  await inReact(async () => answer(false));
  expect(task).not.toHaveBeenCalled();
  // The clock has not moved, but this press counts: a "no" is not remembered as a finished press.
  press();
  await inReact(async () => answer(true));
  await inReact(async () => {}); // the task ends
  expect(task).toHaveBeenCalledTimes(1);
});

test('a failure is told once, with its reason where one is wanted', async () => {
  const { result } = renderHook(() => useAct());
  const [star, clip] = [createTask(), createTask()];
  inReact(() => result.current.act('star', star.run));
  inReact(() => result.current.act('clip', clip.run, { title: 'Not made', reason: 'Try again' }));
  await star.finish(new Error('No room'));
  await clip.finish(new TypeError('Network request failed'));
  // The first notice has no description although its error carries a message, because that press
  // gave no `reason`.
  expect(mockAlert.mock.calls).toEqual([
    [{ title: 'Sonivex could not load this right now.', description: undefined }],
    [{ title: 'Not made', description: 'Try again' }],
  ]);
});

test('who has left the page is not moved, but hears of a failure', async () => {
  let leave = () => {};
  // Hands the blur listener to the test, so that calling `leave` ends the page's scope as leaving
  // the page would.
  const navigation = { addListener: (_: 'blur', listener: () => void) => ((leave = listener), () => {}) };
  const wrapper = ({ children }: PropsWithChildren) => (
    <NavigationContext value={navigation as never}>{children}</NavigationContext>
  );
  const { result } = renderHook(() => useAct(), { wrapper });
  const open = jest.fn();
  // Reads `request` when it is pressed, so each press uses the task created just before it.
  const make = async (page: PressedPage) => {
    await request.run(page);
    if (!page.isOver()) open();
  };
  let request = createTask();
  inReact(() => result.current.act('make', make));
  await request.finish();
  expect(open).toHaveBeenCalledTimes(1);

  now += 1000;
  request = createTask();
  inReact(() => result.current.act('make', make));
  // The press has already taken its scope, so leaving now makes `isOver` true for the running task
  // and `open` is not called again.
  leave();
  await request.finish();
  expect(open).toHaveBeenCalledTimes(1);
  expect(mockAlert).not.toHaveBeenCalled();

  now += 1000;
  request = createTask();
  inReact(() => result.current.act('make', make));
  leave();
  await request.finish(new Error('refused'));
  expect(mockAlert).toHaveBeenCalledTimes(1);
});
