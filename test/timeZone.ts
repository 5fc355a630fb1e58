import { runInThisContext } from 'node:vm';

/**
 * Runs the test in another time zone. Tests only have a copy of `process`, but the time zone is read from the real one.
 */
export function setTimeZone(zone: string): void {
  runInThisContext(`process.env.TZ = ${JSON.stringify(zone)}`);
}
