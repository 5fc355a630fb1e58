import { createPromiseChain } from '@/core/database/promiseChain';
import type { Clock } from '@/core/clock';
import { answerCarRequest, type CarDesk } from './answerCarRequest';
import { CarCatalogError, toCarFailure } from './carFailure';
import { carRequestSchema, type CarRequest } from './carRequest';

const READING: CarRequest['operation'][] = ['browse', 'item', 'search'];

/** Answers a car until the returned function is called. Each request gets one reply, at its own end at the latest. */
export function openCarSession(desk: CarDesk): () => void {
  const { clock, native, readInputs } = desk;
  let isOpen = true;
  const inOrder = createPromiseChain();

  const answerInTime = (request: CarRequest) =>
    endAt(clock, request.expiresAt, answerCarRequest(request, { ...desk, isOpen: () => isOpen }));

  /** Reading goes on side by side; what moves the player happens in the order in which it was asked. */
  function answer(request: CarRequest): Promise<object> {
    if (READING.includes(request.operation)) return answerInTime(request);
    const { userId } = readInputs();
    return inOrder(async () => {
      if (readInputs().userId !== userId) throw new CarCatalogError('sign-in');
      return answerInTime(request);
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

/** The car waits no longer, and a service that never answers must not keep the next request from its turn. */
function endAt<Reply>(clock: Clock, end: number, answer: Promise<Reply>): Promise<Reply> {
  return new Promise((resolve, reject) => {
    const cancel = clock.after(end - clock.now(), () => reject(new CarCatalogError('network')));
    answer.then(resolve, reject).finally(cancel);
  });
}
