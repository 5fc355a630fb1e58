import type { SonivexAudio } from '../sonivexAudio.types';

type Reply = Record<string, unknown>;
type TellApp = (name: 'carConnection' | 'carRequest', event: object) => void;

const LONGEST_WAIT_MS = 20_000;

/**
 * A car without a screen, for journeys and tests, behind the car operations of the native audio module: asks as a driver
 * would, and keeps what the app has published.
 */
export function createCarHeadUnit(tellApp: TellApp) {
  const waiting = new Map<string, (reply: Reply) => void>();
  /** Asked before the app was there to hear it. */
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
    /** `car.ask('play', { mediaId: 'queue' })`; never settles when the app does not answer. */
    ask(operation: string, request: object = {}): Promise<Reply> {
      const requestId = `request-${++requests}`;
      return new Promise((resolve) => {
        waiting.set(requestId, resolve);
        send({ requestId, expiresAt: Date.now() + LONGEST_WAIT_MS, operation, ...request });
      });
    },
    /** Buttons and texts, as the app last told them. */
    getState: () => published,
  };
  return { operations, car };
}
