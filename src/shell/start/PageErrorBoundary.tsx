/*
 * Catches what a page throws while rendering, reports it and shows an error page with a retry
 * button instead. A retry first drops cached replies and then renders the children again. The
 * first retry removes only queries without observers, while later ones also reset the rest of the
 * query cache, which is shared by the whole app.
 */
import { useNavigation } from 'expo-router';
import { Component, type ReactNode } from 'react';
import { ScrollView, StyleSheet, View } from 'react-native';
import { queryClient } from '@/core/client/queryClient';
import { noteFailure } from '@/core/noteFailure';
import { useTranslation } from '@/locales/useTranslation';
import { useDetailTopNavMetrics } from '@/ui/header/detailTopNav';
import { StackBackButton } from '@/ui/header/StackBackButton';
import { QueryFeedback } from '@/ui/QueryFeedback';
import { useInsetsOrNone, useScreenBottomInset } from '@/ui/screenInsets';
import { spacing } from '@/ui/theme';
import { useAppTheme } from '@/ui/ThemeProvider';
import { recordCrash } from './crashReporting';

/**
 * `error` is `null` while the page is shown. `isRetried` never goes back to `false` while this
 * boundary is mounted, even if the page worked in between.
 */
type State = { error: unknown; isRetried: boolean };

/** Keeps the failure of a page within the page. The tabs and the player stay. */
export class PageErrorBoundary extends Component<{ children: ReactNode }, State> {
  override state: State = { error: null, isRetried: false };

  /**
   * React merges this into the state, so `isRetried` survives a second crash.
   */
  static getDerivedStateFromError = (error: unknown) => ({ error });

  override componentDidCatch(error: unknown) {
    noteFailure('page: crashed', error);
    // A report that can't be recorded must not cause another failure here.
    recordCrash(error).catch(() => undefined);
  }

  retry = () => {
    // The failed page is unmounted by now, so its queries are inactive unless another component
    // uses them. This has to happen before the state change mounts the page again, or it would
    // read the same replies.
    forgetReplies();
    // It has failed before, so another page uses the bad reply, too.
    if (this.state.isRetried) void queryClient.resetQueries();
    // Clearing the error renders the children anew. If they throw again, the next retry takes the
    // stronger way.
    this.setState({ error: null, isRetried: true });
  };

  override render() {
    return this.state.error === null ? this.props.children : <PageError retry={this.retry} />;
  }
}

/** Forgets what nobody shows, such as the replies of a page that has failed: one of them may have caused it. */
export const forgetReplies = () => queryClient.removeQueries({ type: 'inactive' });

function PageError({ retry }: { retry: () => void }) {
  const { t } = useTranslation();
  const { colors } = useAppTheme();
  const insets = useInsetsOrNone();
  // Added to the normal spacing, so the end of a long message can be scrolled clear of what covers
  // the bottom.
  const paddingBottom = spacing.md + useScreenBottomInset('modal');
  const { height, inset } = useDetailTopNavMetrics();
  // A page directly in the tab navigator gets no back button. If the navigation state is missing,
  // the button is shown.
  const isTab = useNavigation().getState()?.type === 'tab';
  return (
    <View style={[styles.page, { backgroundColor: colors.background, paddingTop: insets.top }]} testID="page-error">
      {!isTab && (
        <View style={[styles.bar, { height, paddingLeft: insets.left + inset }]}>
          <StackBackButton />
        </View>
      )}
      <ScrollView contentContainerStyle={[styles.content, { paddingBottom }]}>
        <View style={styles.column}>
          <QueryFeedback
            error
            message={t('common.unexpectedErrorDescription')}
            onRetry={retry}
            title={t('common.unexpectedErrorTitle')}
          />
        </View>
      </ScrollView>
    </View>
  );
}

/**
 * `flexGrow` centers a short message in the free height and still lets a long one scroll.
 */
const styles = StyleSheet.create({
  page: { flex: 1 },
  bar: { alignItems: 'flex-start', justifyContent: 'center' },
  content: { flexGrow: 1, justifyContent: 'center', padding: spacing.md },
  column: { alignSelf: 'center', maxWidth: 480, width: '100%' },
});
