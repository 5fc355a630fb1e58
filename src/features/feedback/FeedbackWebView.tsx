/*
 * Builds the form's address and page once, shows them in a web view and follows the loading with
 * one status. While it is 'loading', a cover with a progress indicator lies over the web view; an
 * accepted message makes it 'ready' and removes the cover. An error or the time limit removes the
 * web view and offers a retry, which mounts a new one. Submissions go on to the caller, who
 * decides what happens next.
 */
import { useEffect, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { appConfiguration, getDiagnosticPlatformLabel, getFeedbackVersionLabel } from '@/core/appVersion';
import { useAuth } from '@/core/session/AuthProvider';
import { useTranslation } from '@/locales/useTranslation';
import { useKeyboardHeight } from '@/ui/keyboard/useKeyboardHeight';
import { useWindowSafeAreaInsets } from '@/ui/layout/environment';
import { LoadingIndicator } from '@/ui/LoadingIndicator';
import { QueryFeedback } from '@/ui/QueryFeedback';
import { useInsetsOrNone } from '@/ui/screenInsets';
import { spacing } from '@/ui/theme';
import { useAppTheme } from '@/ui/ThemeProvider';
import { buildFeedbackDocument } from './feedbackDocument';
import { parseFeedbackEvent } from './feedbackEvent';
import { buildFeedbackForm, type FeedbackContext, type FeedbackRequest } from './feedbackForm';
import { FeedbackFrame } from './FeedbackFrame';

/** After this time without a message, the form counts as not loaded. */
const LOAD_LIMIT_MS = 20_000;

type FeedbackWebViewProps = {
  /** Later changes are ignored: the listener may be writing. */
  request: FeedbackRequest;
  /**
   * The rating is null when the form sent no answer from 1 to 5.
   */
  onSubmitted: (rating: number | null) => void;
};

/** The form for feedback, with what shows until it is there. */
export function FeedbackWebView({ request, onSubmitted }: FeedbackWebViewProps) {
  const { t } = useTranslation();
  const { colors } = useAppTheme();
  const { bottom } = useInsetsOrNone();
  const window = useWindowSafeAreaInsets();
  // The sheet has its full height already, and older phones draw the keyboard over a web page. The keyboard's height
  // doesn't count the navigation bar below it.
  const keyboardHeight = useKeyboardHeight();
  // With a keyboard of 300 and a navigation bar of 48, 348 are covered. With the keyboard closed,
  // only the bottom inset counts.
  const covered = keyboardHeight > 0 ? keyboardHeight + (window?.bottom ?? 0) : bottom;
  const context = useFeedbackContext();
  // The initialisers run in the first render only, so a later change of user or language doesn't
  // replace a page that is in use.
  const [form] = useState(() => buildFeedbackForm(request, context));
  const [page] = useState(() => form && buildFeedbackDocument(form.url, t('feedback.title')));
  // Without a form there is nothing to load: the error shows at once, and without a retry.
  const [status, setStatus] = useState<'loading' | 'ready' | 'error'>(form ? 'loading' : 'error');
  const [attempt, setAttempt] = useState(0);

  // Leaving 'loading' clears the timer, so a form that is ready can't fall back to 'error' through
  // this limit. Each retry gets the full 20 seconds.
  useEffect(() => {
    if (status !== 'loading') return;
    const timer = setTimeout(() => setStatus('error'), LOAD_LIMIT_MS);
    return () => clearTimeout(timer);
  }, [attempt, status]);

  const receive = (message: string) => {
    // Unreadable messages and those of other forms give null and leave the status as it is, so the
    // limit keeps running.
    const event = form && parseFeedbackEvent(message, form.formId);
    if (!event) return;
    setStatus('ready');
    // This runs for each submission. A form that is sent twice calls it twice.
    if (event.type === 'submitted') onSubmitted(event.rating);
  };
  const retry = () => {
    // The number is the key of the frame, so each attempt has its own web view.
    setAttempt(attempt + 1);
    setStatus('loading');
  };
  return (
    <View style={[styles.area, { paddingBottom: covered }]}>
      {form && page && status !== 'error' && (
        <FeedbackFrame
          backgroundColor={colors.card}
          formOrigin={new URL(form.url).origin}
          key={attempt}
          onError={() => setStatus('error')}
          onMessage={receive}
          source={page}
        />
      )}
      {status !== 'ready' && (
        <View style={[styles.cover, { backgroundColor: colors.card, bottom: covered }]}>
          {status === 'error' ? (
            <QueryFeedback error message={t('feedback.loadError')} onRetry={form ? retry : undefined} />
          ) : (
            <View
              accessibilityLabel={t('common.loading')}
              accessibilityRole="progressbar"
              accessible
              style={styles.wait}
            >
              <LoadingIndicator color={colors.muted} />
            </View>
          )}
        </View>
      )}
    </View>
  );
}

/**
 * A 'processing' form leaves these values out; the other two kinds send those that aren't empty.
 */
function useFeedbackContext(): FeedbackContext {
  const { user } = useAuth();
  return {
    email: user?.email,
    userAgent: `Sonivex RN (${getDiagnosticPlatformLabel()})`,
    version: getFeedbackVersionLabel(appConfiguration),
  };
}

const styles = StyleSheet.create({
  area: { flex: 1, minHeight: 160 },
  cover: { ...StyleSheet.absoluteFill, justifyContent: 'center', padding: spacing.md },
  wait: { alignItems: 'center' },
});
