import { QueryObserver, type QueryKey, type QueryObserverOptions } from '@tanstack/react-query';
import { getAccountScope } from '../accountChanges';
import { answerWithin } from '../answerWithin';
import { systemClock } from '../clock';
import { queryClient } from './queryClient';

/** A press waits no longer for what it only needs to know. */
const WAIT_LIMIT_MS = 5000;

/**
 * What an act must know before it begins, as the cache has it or soon will. Undefined if that can't be read in time: the
 * act goes on without. A page that has begun the read may close meanwhile. Ends with the account.
 */
export async function readForAct<Data, Key extends QueryKey>(
  options: QueryObserverOptions<Data, Error, Data, Data, Key>,
): Promise<Data | undefined> {
  // An observer of its own: a read ends when nobody observes it any more.
  const observer = new QueryObserver(queryClient, options);
  let stop = () => {};
  const settled = () =>
    new Promise<void>((resolve) => {
      stop = observer.subscribe(({ isFetching }) => !isFetching && resolve());
      if (!observer.getCurrentResult().isFetching) resolve();
    });
  try {
    await getAccountScope().wait(answerWithin(systemClock, WAIT_LIMIT_MS, settled).catch(() => undefined));
    return observer.getCurrentResult().data;
  } finally {
    stop();
  }
}
