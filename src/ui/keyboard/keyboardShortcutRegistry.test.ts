import { KeyboardHostChannel, KeyboardShortcutRegistry } from './keyboardShortcutRegistry';

const shortcut = (id: string, onPress = jest.fn(), more = {}) => ({
  id,
  input: id.at(-1)!,
  title: id,
  onPress,
  ...more,
});
const idsSent = (sink: jest.Mock) => sink.mock.lastCall[0].map(({ id }: { id: string }) => id);

test('of two components with the same shortcut the later one gets the press, until it leaves', () => {
  const sink = jest.fn();
  const registry = new KeyboardShortcutRegistry(sink);
  const [screen, player] = [{}, {}];
  const [first, second] = [jest.fn(), jest.fn()];
  registry.set(screen, [shortcut('toggle', first), shortcut('search')]);
  registry.set(player, [shortcut('toggle', second, { title: 'Play' })]);
  expect(idsSent(sink)).toEqual(['toggle', 'search']);
  expect(sink.mock.lastCall[0][0].title).toBe('Play');

  registry.handle('toggle');
  registry.delete(player);
  registry.handle('toggle');
  expect([first, second].map((press) => press.mock.calls.length)).toEqual([1, 1]);
});

test('a component that comes back is the newest again', () => {
  const registry = new KeyboardShortcutRegistry(jest.fn());
  const [older, newer] = [{}, {}];
  const [back, other] = [jest.fn(), jest.fn()];
  registry.set(older, [shortcut('toggle')]);
  registry.set(newer, [shortcut('toggle', other)]);
  registry.delete(older);
  registry.set(older, [shortcut('toggle', back)]);
  registry.handle('toggle');
  expect(back).toHaveBeenCalledTimes(1);
  expect(other).not.toHaveBeenCalled();
});

test('Escape closes the newest layer, then the one below; a shortcut of that name never takes it', () => {
  const sink = jest.fn();
  const registry = new KeyboardShortcutRegistry(sink);
  registry.setTitles({ close: 'Close', group: 'Sonivex' });
  const [lower, upper] = [{}, {}];
  const closed: string[] = [];
  const impostor = jest.fn();
  registry.setEscape(lower, () => closed.push('lower'));
  expect(sink).toHaveBeenLastCalledWith([{ id: 'escape', input: 'escape', modifiers: [], title: 'Close' }], 'Sonivex');

  registry.set({}, [shortcut('escape', impostor)]);
  registry.setEscape(upper, () => closed.push('upper'));
  registry.setEscape(lower, () => closed.push('lower, drawn again'));
  registry.handle('escape');
  registry.deleteEscape(upper);
  registry.handle('escape');
  registry.deleteEscape(lower);
  expect(registry.handle('escape')).toBe(false);
  expect(closed).toEqual(['upper', 'lower, drawn again']);
  expect(impostor).not.toHaveBeenCalled();
});

test('the host hears of real changes only', () => {
  const sink = jest.fn();
  const registry = new KeyboardShortcutRegistry(sink);
  const owner = {};
  registry.set(owner, []);
  expect(sink).toHaveBeenCalledTimes(1);
  registry.set(owner, [shortcut('search')]);
  registry.set(owner, [shortcut('search')]);
  expect(sink).toHaveBeenCalledTimes(2);
  registry.setTitles({ close: 'Schließen', group: 'Sonivex' });
  expect(sink).toHaveBeenCalledTimes(3);
});

test('while somebody types, letters are text and Escape still closes', () => {
  const registry = new KeyboardShortcutRegistry(jest.fn(), () => true);
  const [letter, capital, command, escape] = [jest.fn(), jest.fn(), jest.fn(), jest.fn()];
  registry.set({}, [
    shortcut('k', letter),
    shortcut('c', capital, { modifiers: ['shift'] }),
    shortcut('f', command, { modifiers: ['control'] }),
  ]);
  registry.setEscape({}, escape);
  expect(['k', 'c', 'f', 'escape'].map((id) => registry.handle(id))).toEqual([false, false, true, true]);
  expect(letter).not.toHaveBeenCalled();
  expect(capital).not.toHaveBeenCalled();
});

test('a host that comes late is told the latest list', () => {
  const channel = new KeyboardHostChannel();
  const host = { setShortcuts: jest.fn(), remove: jest.fn() };
  channel.send([], 'Sonivex');
  channel.attach(host);
  expect(host.setShortcuts).toHaveBeenCalledWith([], 'Sonivex');
  channel.detach(host);
  channel.send([], 'Other');
  expect(host.setShortcuts).toHaveBeenCalledTimes(1);
});
