import { getServiceTime, noteServiceTime } from './serviceTime';

test('the service’s time is known on a phone whose clock is an hour fast', () => {
  const hour = 60 * 60_000;
  const noon = Date.parse('2026-05-01T12:00:00Z');
  const reply = (time: number) => new Response(null, { headers: { Date: new Date(time).toUTCString() } });
  expect(getServiceTime(noon + hour)).toBe(noon + hour);
  noteServiceTime(reply(noon - 3000), noon + hour); // three seconds on its way
  noteServiceTime(reply(noon), noon + hour);
  noteServiceTime(reply(noon - hour), noon + hour); // from a cache
  noteServiceTime(new Response(), noon + hour);
  expect(getServiceTime(noon + hour + 5000)).toBe(noon + 5000);
});
