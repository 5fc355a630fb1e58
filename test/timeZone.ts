import { runInThisContext } from 'node:vm';

/** Puts the test into another time zone. Tests see a copy of `process`; only the real one moves the clock. */
export function setTimeZone(zone: string): void {
  runInThisContext(`process.env.TZ = ${JSON.stringify(zone)}`);
}
