import type { Episode } from '../catalogue/catalogue';
import type { Listener } from '../world/listener';
import { mark } from '../world/listeningState';

interface Report {
  time: number;
  duration: number | null;
  updatedAt: number;
}

/** Stores the listener's position. A report that is older than the stored one is ignored. */
export function setPosition({ listening }: Listener, { record }: Episode, { time, duration, updatedAt }: Report) {
  const known = listening.positions.get(record.Id);
  if (known && known.updatedAt > updatedAt) return;
  listening.positions.set(record.Id, { time, duration: duration ?? known?.duration ?? null, updatedAt });
  listening.history = [record.Id, ...listening.history.filter((id) => id !== record.Id)];
  mark(listening, record.Id, { isSeen: true, staysUnread: false });
}

/** Stores the start time of a queued episode. It doesn't count as played. */
export function setTime({ listening }: Listener, { record }: Episode, time: number) {
  const known = listening.positions.get(record.Id);
  if (time === (known?.time ?? 0)) return;
  listening.positions.set(record.Id, { time, duration: known?.duration ?? null, updatedAt: known?.updatedAt ?? 0 });
}
