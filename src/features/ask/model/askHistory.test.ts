/*
 * Tests the grouping of questions by day against a fixed `now`, with times on both sides of each
 * limit.
 */
import { groupAskHistoryItems } from './askHistory';

const now = new Date(2027, 0, 12, 15, 30);
/**
 * Local midnight, built from local parts as the grouping does it, so the result does not depend on
 * the time zone.
 */
const midnight = new Date(2027, 0, 12).getTime();
const ask = (name: string, UpdatedAt: string) => ({ AnswerHash: name, Question: name, UpdatedAt });
const at = (time: number) => new Date(time).toISOString();

// The limits are inclusive: midnight itself is today, and exactly 518,400,000 ms (six days) before
// it is still in the past days. One millisecond earlier is not. Future times count as today,
// unreadable ones as earlier.
test('questions stand under today, the six days before and earlier, in their order', () => {
  const groups = groupAskHistoryItems(
    [
      ask('tomorrow', at(now.getTime() + 86_400_000)),
      ask('unreadable', 'a while ago'),
      ask('midnight', at(midnight)),
      ask('last night', at(midnight - 1)),
      ask('six days ago', at(midnight - 518_400_000)),
      ask('just before', at(midnight - 518_400_001)),
    ],
    now,
  );
  expect(groups.map(({ key, items }) => [key, items.map(({ Question }) => Question)])).toEqual([
    ['today', ['tomorrow', 'midnight']],
    ['past7Days', ['last night', 'six days ago']],
    ['earlier', ['unreadable', 'just before']],
  ]);
});
