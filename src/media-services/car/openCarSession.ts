import { answerWithin } from '@/core/answerWithin';
import { createPromiseChain } from '@/core/database/promiseChain';
import { answerCarRequest, type CarDesk } from './answerCarRequest';
import { CarCatalogError, toCarFailure } from './carFailure';
import { carRequestSchema, type CarRequest } from './carRequest';

const READING: CarRequest['operation'][] = ['browse', 'item', 'search'];

/** Answers a car until the returned function is called. Each request gets one reply, at the latest when it expires. */
export function openCarSession(desk: CarDesk): () => void {
  const { clock, native, readInputs } = desk;
  let isOpen = true;
  const inOrder = createPromiseChain();

  /** Counts the driver's pauses. */
  let pauses = 0;

  /**
   * Requests that only read run at the same time. Those that change the player run one after another, in their order.
   */
  function answer(request: CarRequest): Promise<object> {
    const answerInTime = () =>
      answerWithin(clock, request.expiresAt - clock.now(), () =>
        answerCarRequest(request, { ...desk, isOpen: () => isOpen }),
      );
    if (READING.includes(request.operation)) return answerInTime();
    if (request.operation === 'pause') {
      pauses++;
      return answerInTime();
    }
    const { userId } = readInputs();
    const earlierPauses = pauses;
    return inOrder(async () => {
      if (readInputs().userId !== userId) throw new CarCatalogError('sign-in');
      const reply = await answerInTime();
      // The driver has asked for a pause while this request was running.
      if (pauses !== earlierPauses) desk.player.readValue().pause();
      return reply;
    });
  }

  const unsubscribe = native.subscribe((message) => {
    const request = carRequestSchema.safeParse(message).data;
    if (!request) return;
    const reply = (value: object) => {
      if (isOpen) native.reply(request.requestId, value);
    };
    answer(request).then(reply, (error: unknown) => reply(toCarFailure(error, readInputs().t)));
  });
  return () => {
    isOpen = false;
    unsubscribe();
  };
}
