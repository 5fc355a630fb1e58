import type { HostShortcut, KeyboardHost } from '@/platform/keyboardHost';

export type KeyboardShortcut = {
  /** A dotted name, area and action: "playback.toggle". */
  id: string;
  /** A character ("k", "/") or a key name ("up", "pageDown"). */
  input: string;
  modifiers?: readonly string[];
  title: string;
  onPress: () => void;
};

const ESCAPE_SHORTCUT_ID = 'escape';

/** Identifies one component. */
type Owner = object;
type Sink = (shortcuts: HostShortcut[], groupTitle: string) => void;

const isPlainKey = ({ modifiers = [] }: KeyboardShortcut) => modifiers.every((modifier) => modifier === 'shift');

/** Merges the shortcuts of all components on screen. If two use the same id or Escape, the newer one gets the press. */
export class KeyboardShortcutRegistry {
  private order = 0;
  private entries = new Map<Owner, { order: number; shortcuts: readonly KeyboardShortcut[] }>();
  private escapeHandlers = new Map<Owner, { order: number; handler: () => void }>();
  private titles = { close: '', group: '' };
  private sent: string | null = null;

  constructor(
    private sink: Sink,
    private isTyping: () => boolean = () => false,
  ) {}

  setTitles(titles: { close: string; group: string }) {
    this.titles = titles;
    this.sync();
  }

  set(owner: Owner, shortcuts: readonly KeyboardShortcut[]) {
    this.entries.set(owner, { order: this.entries.get(owner)?.order ?? this.order++, shortcuts });
    this.sync();
  }

  delete(owner: Owner) {
    if (this.entries.delete(owner)) this.sync();
  }

  setEscape(owner: Owner, handler: () => void) {
    this.escapeHandlers.set(owner, { order: this.escapeHandlers.get(owner)?.order ?? this.order++, handler });
    this.sync();
  }

  deleteEscape(owner: Owner) {
    if (this.escapeHandlers.delete(owner)) this.sync();
  }

  /** Runs the action of the pressed shortcut. Returns false if there is none; the key then has its usual effect. */
  handle(id: string): boolean {
    if (id === ESCAPE_SHORTCUT_ID) {
      const top = this.topEscape();
      top?.handler();
      return top !== undefined;
    }
    const shortcut = this.active().get(id);
    if (!shortcut || (isPlainKey(shortcut) && this.isTyping())) return false;
    shortcut.onPress();
    return true;
  }

  topEscape() {
    return [...this.escapeHandlers.values()].sort((a, b) => b.order - a.order)[0];
  }

  active(): Map<string, KeyboardShortcut> {
    const oldestFirst = [...this.entries.values()].sort((a, b) => a.order - b.order);
    return new Map(oldestFirst.flatMap(({ shortcuts }) => shortcuts.map((shortcut) => [shortcut.id, shortcut])));
  }

  private sync() {
    const list = [...this.active().values()].map(({ id, input, modifiers = [], title }): HostShortcut => {
      return { id, input, modifiers: [...modifiers], title };
    });
    if (this.escapeHandlers.size > 0) {
      list.push({ id: ESCAPE_SHORTCUT_ID, input: 'escape', modifiers: [], title: this.titles.close });
    }
    // Components register again after every render. The host is told only when the list changed.
    const serialised = JSON.stringify([list, this.titles.group]);
    if (serialised === this.sent) return;
    this.sent = serialised;
    this.sink(list, this.titles.group);
  }
}

/** Keeps the last list for a host that attaches later. Components register before the provider creates its host. */
export class KeyboardHostChannel {
  private host: KeyboardHost | null = null;
  private latest: Parameters<Sink> | null = null;

  attach(host: KeyboardHost) {
    this.host = host;
    if (this.latest) host.setShortcuts(...this.latest);
  }

  detach(host: KeyboardHost) {
    if (this.host === host) this.host = null;
  }

  send: Sink = (shortcuts, groupTitle) => {
    this.latest = [shortcuts, groupTitle];
    this.host?.setShortcuts(shortcuts, groupTitle);
  };
}
