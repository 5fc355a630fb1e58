/*
 * Checks the form id, the path and the query that each kind of request leads to, and that no form
 * exists without a service address. The service is passed in, so the results don't depend on the
 * app's own configuration.
 */
import { buildFeedbackForm, type FeedbackContext, type FeedbackRequest } from './feedbackForm';

jest.mock('expo-constants', () => ({}));

const service = {
  feedbackFormIds: { general: 'g1', episode: 'e1', processing: 'p1' },
  feedbackFormUrl: 'https://forms.test',
};
const context = { email: 'mira@example.com', version: '1.4.0(120)', userAgent: 'Sonivex RN (android 36)' };

const shareUrl = 'https://www.example.com/dashboard/episodes/1101';
/**
 * The '&' and the spaces show that the text is encoded: a bare '&' would end the parameter early.
 */
const failed = { kind: 'processing', episodeId: 'ep-1', errorMsg: 'No speech & no words' } as const;

// Each row holds the request, the context, the expected form id and the expected query. In the
// episode row, the missing email and the empty version don't appear in the query.
test.each<[FeedbackRequest, FeedbackContext, string, [string, string][]]>([
  [
    { kind: 'general', url: 'ai.sonivex:///you' },
    context,
    'g1',
    [['hideTitle', '1'], ['alignLeft', '1'], ['url', 'ai.sonivex:///you'], ...Object.entries(context)],
  ],
  [
    { kind: 'episode', url: shareUrl },
    { ...context, email: undefined, version: '' },
    'e1',
    [
      ['hideTitle', '0'],
      ['alignLeft', '1'],
      ['episodeId', shareUrl],
      ['userAgent', context.userAgent],
    ],
  ],
  [
    failed,
    context,
    'p1',
    [
      ['hideTitle', '1'],
      ['alignLeft', '1'],
      ['episodeId', failed.episodeId],
      ['errorMsg', failed.errorMsg],
    ],
  ],
])('the form for %j tells what it is about', (request, known, formId, query) => {
  const form = buildFeedbackForm(request, known, service)!;
  const address = new URL(form.url);
  expect([form.formId, address.origin + address.pathname]).toEqual([formId, `https://forms.test/embed/${formId}`]);
  // The pairs are decoded and compared in order, so an additional or moved parameter fails too.
  expect([...address.searchParams]).toEqual(query);
});

test('a build without a form service has no form', () => {
  expect(buildFeedbackForm(failed, context, { ...service, feedbackFormUrl: null })).toBeNull();
});
