import { getServiceTime, noteServiceTime } from './serviceTime';

test('the service’s time is known on a phone whose clock is wrong, or is set while the app runs', () => {
  const hour = 60 * 60_000;
  const noon = Date.parse('2026-05-01T12:00:00Z');
  const reply = (time: number) => new Response(null, { headers: { Date: new Date(time).toUTCString() } });
  expect(getServiceTime(noon + hour)).toBe(noon + hour);
  noteServiceTime(reply(noon), noon + hour);
  noteServiceTime(reply(noon - hour), noon + hour); // from a cache
  noteServiceTime(new Response(), noon + hour);
  expect(getServiceTime(noon + hour + 5000)).toBe(noon + 5000);
  noteServiceTime(reply(noon + 9000), noon + 9000);
  expect(getServiceTime(noon + 10_000)).toBe(noon + 10_000);
});
