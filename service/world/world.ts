import { EventEmitter } from 'node:events';
import { Catalogue } from '../catalogue/catalogue';
import type { MediaBase } from '../catalogue/episodeRecord';
import { createAccountState } from './accountState';
import type { StoredAnswers } from './askState';
import { createClock } from './clock';
import type { WorldEvents } from './events';
import type { Listener } from './listener';
import { emptyListening } from './listeningState';
import { createPlatformState } from './platformState';
import type { ReceivedRequest } from './requestLog';
import type { Rule } from './rules';
import type { TokenSigner } from './tokens';

export interface WorldSettings {
  tokens: TokenSigner;
  mediaBase: MediaBase;
  /** How many times faster than real time the world's clock runs. */
  speed: number;
  /** The address of an app that is served elsewhere. It may receive sign-in codes too. */
  returnOrigin: string | null;
  /** Whether this service also serves the web build of the app. */
  servesApp: boolean;
}

const USER_ID = '5f0c1f2e-7a64-4c1b-9a55-0000000000';
const FIRST_NEW_ID = 1000;

/** The whole state of the service. There can be several independent worlds. */
export class World {
  readonly clock;
  readonly events = new EventEmitter<WorldEvents>();
  readonly startedAt: number;
  readonly catalogue: Catalogue;
  readonly listeners = new Map<string, Listener>();
  readonly platform = createPlatformState();
  readonly tokens: TokenSigner;
  /** Files that listeners uploaded, by storage path. */
  readonly uploads = new Map<string, { type: string; bytes: Uint8Array }>();
  /** Upload addresses. Each accepts one file. */
  readonly uploadKeys = new Map<string, { storagePath: string; type: string }>();
  readonly answers: StoredAnswers = new Map();
  /** Podcasts that were added from a public directory, by their key there. */
  readonly directoryPodcasts = new Map<string, number>();
  private readonly reads = new Map<string, number>();
  rules: Rule[] = [];
  requests: ReceivedRequest[] = [];
  private lastId = FIRST_NEW_ID;

  constructor(
    readonly settings: WorldSettings,
    readonly name: string,
  ) {
    this.tokens = settings.tokens;
    this.clock = createClock(settings.speed);
    this.startedAt = this.clock.now();
    const mira = this.addListener('01', 'mira@example.com', {
      UserName: 'Mira Holm',
      Language: 'All',
      Notification: true,
    });
    this.addListener('02', 'theo@example.com', {});
    this.addListener('03', 'ines@example.com', { UserName: 'Ines Faro' }, true);
    this.catalogue = new Catalogue(settings.mediaBase, this.startedAt, mira.id);
  }

  private addListener(
    ending: string,
    email: string,
    profile: Listener['account']['profile'],
    isHeld = false,
  ): Listener {
    const listener: Listener = {
      id: `${USER_ID}${ending}`,
      email,
      account: createAccountState(profile, isHeld),
      listening: emptyListening(),
      follows: new Map(),
      queue: { seqs: [], version: 1 },
      clips: [],
      lists: [],
      connections: {},
      connectedApps: [],
      outbox: { tasks: [], records: [] },
      ask: { history: [], chats: new Map() },
      opmlJob: null,
    };
    this.listeners.set(listener.id, listener);
    return listener;
  }

  findByEmail(email: string): Listener | undefined {
    const wanted = email.trim().toLowerCase();
    return [...this.listeners.values()].find((listener) => listener.email === wanted && !listener.account.isDeleted);
  }

  findListener(id: string | undefined): Listener | null {
    const listener = this.listeners.get(id ?? '');
    return listener && !listener.account.isDeleted ? listener : null;
  }

  findByToken(token: string | null): Listener | null {
    return this.findListener(this.tokens.read('access', token)?.sub);
  }

  get mira(): Listener {
    return [...this.listeners.values()][0]!;
  }

  /** The path with the name of this world in it, for readers that send no headers, such as players. */
  address(path: string): string {
    if (this.name === '') return path;
    return `${path}${path.includes('?') ? '&' : '?'}world=${encodeURIComponent(this.name)}`;
  }

  /** Counts the requests for `what`, including this one. */
  countReads(what: string): number {
    const count = (this.reads.get(what) ?? 0) + 1;
    this.reads.set(what, count);
    return count;
  }

  createId(): number {
    return ++this.lastId;
  }

  isoTime(shift = 0): string {
    return new Date(this.clock.now() + shift).toISOString();
  }

  /** Delays a reply in real time. A faster world waits less. */
  pause(ms: number): Promise<void> {
    return new Promise((resolve) => setTimeout(resolve, ms / this.settings.speed));
  }
}
