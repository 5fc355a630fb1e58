import { getInboxCursor } from './inboxCursor';
import { matchesLibrarySearch } from './matchesLibrarySearch';

test.each([
  ['2024-05-01T10:30:00+02:00', '2024-05-01T08:30:00.000Z|987'],
  // A day without a time is a day of UTC, wherever the phone is.
  ['5 Mar 2024', '2024-03-05T00:00:00.000Z|987'],
  ['Unknown', null],
  ['', null],
])('after an episode of %j the inbox goes on at %j', (PublishTime, cursor) => {
  expect(getInboxCursor({ PublishTime, Seq: 987 })).toBe(cursor);
});

test.each([
  ['  TECH ', 'Daily tech', 'Radio', true],
  ['radio', null, 'Evening Radio', true],
  ['jazz', 'Daily tech', 'Radio', false],
  ['', null, '', true],
])('a search for %j finds %j of %j: %s', (search, Title, PodName, isFound) => {
  expect(matchesLibrarySearch({ PodName, Title }, search)).toBe(isFound);
});
