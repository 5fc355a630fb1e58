/*
 * Tests the length limit with characters that take two UTF-16 units each.
 */
import { isAskQuestionTooLong } from './askQuestion';

test('a question may have 200 characters, and an emoji is one', () => {
  expect(isAskQuestionTooLong('🌊'.repeat(200))).toBe(false);
  expect(isAskQuestionTooLong('🌊'.repeat(201))).toBe(true);
});
