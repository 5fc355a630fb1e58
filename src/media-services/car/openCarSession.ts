import { getAccountScope, registerAccountReset } from '@/core/accountChanges';
import { createScope } from '@/core/scope';
import { answerCarRequest, type CarDesk } from './answerCarRequest';
import { CarCatalogError, toCarFailure } from './carFailure';
import { carRequestSchema, type CarRequest } from './carRequest';

type OpenRequest = ReturnType<typeof createScope>;

/** They decide what is heard. A newer one ends the one before, if that still waits. */
const CHOOSING: CarRequest['operation'][] = ['play', 'resume', 'pause', 'next', 'previous'];

/** Answers a car until the returned function is called. Each request gets one reply, at the latest when it expires. */
export function openCarSession(desk: CarDesk): () => void {
  const { clock, native, readInputs } = desk;
  let isOpen = true;
  const waiting = new Set<OpenRequest>();
  let choosing: OpenRequest | null = null;

  const endAll = () => waiting.forEach(({ end }) => end());

  async function answer(request: CarRequest): Promise<object> {
    const timeLeft = request.expiresAt - clock.now();
    if (timeLeft <= 0) throw new CarCatalogError('network');
    const scope = createScope('The request was given up');
    const isChoice = CHOOSING.includes(request.operation);
    if (isChoice) {
      choosing?.end();
      choosing = scope;
    }
    waiting.add(scope);
    const cancel = clock.after(timeLeft, scope.end);
    const account = getAccountScope();
    try {
      return await scope.wait(answerCarRequest(request, desk, scope));
    } catch (error) {
      if (account.isOver()) throw new CarCatalogError('sign-in');
      // A newer choice has ended this one, and the driver must not see a failure.
      if (isChoice && choosing !== scope) return {};
      throw error;
    } finally {
      cancel();
      waiting.delete(scope);
      if (choosing === scope) choosing = null;
    }
  }

  const stops = [
    registerAccountReset(endAll),
    native.subscribe((message) => {
      const request = carRequestSchema.safeParse(message).data;
      if (!request) return;
      const reply = (value: object) => {
        if (isOpen) native.reply(request.requestId, value);
      };
      answer(request).then(reply, (error: unknown) => reply(toCarFailure(error, readInputs().t)));
    }),
  ];
  return () => {
    isOpen = false;
    stops.forEach((stop) => stop());
    endAll();
  };
}
