import type { SonivexAudio } from '../sonivexAudio.types';

type Reply = Record<string, unknown>;
type TellApp = (name: 'carConnection' | 'carRequest', event: object) => void;

const LONGEST_WAIT_MS = 20_000;

/**
 * A car for journeys and tests. `car` is the driver's side, `operations` are the car functions of the native audio
 * module.
 */
export function createCarHeadUnit(tellApp: TellApp) {
  const waiting = new Map<string, (reply: Reply) => void>();
  /** Requests from before the app was connected. */
  const unheard: object[] = [];
  let isPluggedIn = false;
  let isHeard = false;
  let published: Reply | null = null;
  let requests = 0;

  const plug = (connected: boolean) => {
    isPluggedIn = connected;
    if (isHeard) tellApp('carConnection', { connected });
  };
  const send = (request: object) => {
    if (isHeard) tellApp('carRequest', request);
    else unheard.push(request);
  };

  const operations = {
    async connectCarAudio() {
      isHeard = true;
      for (const request of unheard.splice(0)) send(request);
      return isPluggedIn;
    },
    disconnectCarAudio() {
      isHeard = false;
    },
    replyCarAudio(requestId: string, reply: string) {
      waiting.get(requestId)?.(JSON.parse(reply));
      waiting.delete(requestId);
    },
    publishCarAudio(state: string) {
      published = JSON.parse(state);
    },
  } satisfies Partial<SonivexAudio>;

  const car = {
    plugIn: () => plug(true),
    unplug: () => plug(false),
    /** `car.ask('play', { mediaId: 'queue' })`. Never settles if the app does not answer. */
    ask(operation: string, request: object = {}): Promise<Reply> {
      const requestId = `request-${++requests}`;
      return new Promise((resolve) => {
        waiting.set(requestId, resolve);
        send({ requestId, expiresAt: Date.now() + LONGEST_WAIT_MS, operation, ...request });
      });
    },
    /** What the app has published last: buttons and texts. */
    getState: () => published,
  };
  return { operations, car };
}
