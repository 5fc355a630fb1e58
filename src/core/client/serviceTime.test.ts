/*
 * Checks how the Date headers of replies correct the phone's clock. The noted time lives in the
 * module, so the second test starts from what the first one left.
 */
import { getServiceTime, noteServiceTime } from './serviceTime';

const hour = 60 * 60_000;
const noon = Date.parse('2026-05-01T12:00:00Z');
const reply = (time: number) => new Response(null, { headers: { Date: new Date(time).toUTCString() } });

test('the service’s time is known on a phone whose clock is wrong, or is set while the app runs', () => {
  expect(getServiceTime(noon + hour)).toBe(noon + hour);
  // The phone is an hour ahead, so the lead is minus one hour: noon + 1 h + 5 s on the phone gives
  // noon + 5 s.
  noteServiceTime(reply(noon), noon + hour);
  noteServiceTime(reply(noon - hour), noon + hour); // from a cache
  noteServiceTime(new Response(), noon + hour);
  expect(getServiceTime(noon + hour + 5000)).toBe(noon + 5000);
  noteServiceTime(reply(noon + 9000), noon + 9000);
  expect(getServiceTime(noon + 10_000)).toBe(noon + 10_000);
});

test('a reply that names a far future counts only until the next one', () => {
  noteServiceTime(reply(Date.parse('2099-01-01')), noon);
  noteServiceTime(reply(noon + 1000), noon + 1000);
  // The lead is back to 0, below a day, so an earlier time is ignored again.
  noteServiceTime(reply(noon - hour), noon + 2000); // from a cache
  expect(getServiceTime(noon + 3000)).toBe(noon + 3000);
});
