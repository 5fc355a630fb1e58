import type { RecordId } from '@/core/client/records/common';
import type { RuntimeConfig } from '@/core/resolveRuntimeConfig';
import { runtimeConfig } from '@/core/runtimeConfig';

export type FeedbackRequest =
  /** `url`: the app's own link to the page where the listener opened the form. */
  | { kind: 'general'; url: string }
  /** `url`: the episode's public address. */
  | { kind: 'episode'; url: string }
  /** Why the text of an episode could not be made. */
  | { kind: 'processing'; episodeId: RecordId; errorMsg: string };

/** What helps to understand the feedback. Empty values are left out. */
export type FeedbackContext = { email?: string; version: string; userAgent: string };

type FormService = Pick<RuntimeConfig, 'feedbackFormIds' | 'feedbackFormUrl'>;

type FeedbackForm = { formId: string; url: string };

/** The form's page, filled in as far as the app can. Null in a build without a form service. */
export function buildFeedbackForm(
  request: FeedbackRequest,
  { email, version, userAgent }: FeedbackContext,
  { feedbackFormIds, feedbackFormUrl }: FormService = runtimeConfig,
): FeedbackForm | null {
  if (feedbackFormUrl === null) return null;
  const formId = feedbackFormIds[request.kind];
  const context = Object.entries({ email, version, userAgent }).filter(
    (entry): entry is [string, string] => !!entry[1],
  );
  const query = new URLSearchParams([
    ['hideTitle', request.kind === 'episode' ? '0' : '1'],
    ['alignLeft', '1'],
    ...(request.kind === 'processing'
      ? [
          ['episodeId', String(request.episodeId)],
          ['errorMsg', request.errorMsg],
        ]
      : // The form for episodes has one field for the episode, whichever way it is named.
        [[request.kind === 'episode' ? 'episodeId' : 'url', request.url], ...context]),
  ]);
  return { formId, url: `${feedbackFormUrl}/embed/${formId}?${query}` };
}
