/*
 * Checks how messages of the form's page become events: which are accepted, which answers count as
 * a rating, and which messages give null. The helpers build valid messages, and each case changes
 * one part.
 */
import { parseFeedbackEvent } from './feedbackEvent';

/**
 * The additional `more` must not make the message invalid.
 */
const loaded = (formId: string) => JSON.stringify({ event: 'Tally.FormLoaded', payload: { formId, more: 1 } });
const submitted = (fields: unknown, id = 's1') =>
  JSON.stringify({ event: 'Tally.FormSubmitted', payload: { formId: 'g1', id, fields } });

test('the form reports that it has loaded, and that it was sent', () => {
  expect(parseFeedbackEvent(loaded('g1'), 'g1')).toEqual({ type: 'loaded' });
  expect(parseFeedbackEvent(submitted([]), 'g1')).toEqual({ type: 'submitted', id: 's1', rating: null });
});

test.each([
  ['5', 5],
  [3, 3],
  ['6', null],
  ['05', null],
  [4.5, null],
  [0, null],
  [undefined, null],
])('the answer %j is a rating of %j', (value, rating) => {
  // The text answer '5' comes first, so a search that ignored the type would return 5 in each
  // case. For undefined, JSON drops the key `value`, which the schema allows.
  const fields = [
    { type: 'TEXTAREA', answer: { value: '5' } },
    { type: 'RATING', answer: { value } },
  ];
  expect(parseFeedbackEvent(submitted(fields), 'g1')).toMatchObject({ rating });
});

test.each([
  ['another form', loaded('e1')],
  ['no JSON', 'Tally.FormLoaded'],
  ['no object', 'null'],
  ['another event', JSON.stringify({ event: 'Tally.PopupClosed', payload: { formId: 'g1' } })],
  ['a submission without an id', submitted([], '')],
  ['a field without an answer', submitted([{ type: 'RATING' }])],
  ['fields that are no list', submitted({})],
])('%s does nothing', (_, message) => {
  expect(parseFeedbackEvent(message, 'g1')).toBeNull();
});
