/*
 * Lays out the page of one question on a glass page that supplies the frame, the title and the
 * scroll position. The scrolling column writes its offset to the shared `scrollY` of the frame,
 * and the heading passes the `scrollY` it is given to the parts that fade under the bar. The
 * heading comes back as `header` in the frame and is placed inside the column, so it scrolls with
 * the content. Callers supply the answer as children, and the actions in the bar depend on whether
 * a stored answer has a hash.
 */
import type { ReactNode } from 'react';
import { useRouter } from 'expo-router';
import AudioLinesIcon from 'lucide-react-native/icons/audio-lines';
import HistoryIcon from 'lucide-react-native/icons/history';
import ShareIcon from 'lucide-react-native/icons/share';
import { StyleSheet, View } from 'react-native';
import Animated, { useAnimatedScrollHandler, type SharedValue } from 'react-native-reanimated';
import { buildAnswerShareUrl, useShareText } from '@/core/links/shareLinks';
import { runtimeConfig } from '@/core/runtimeConfig';
import { useAuth } from '@/core/session/AuthProvider';
import { FadingUnderBar } from '@/features/cards/glass/FadingUnderBar';
import { GlassPage, type GlassPageFrame } from '@/features/cards/glass/GlassPage';
import { useTranslation } from '@/locales/useTranslation';
import { AppText } from '@/ui/AppText';
import { PageHeading } from '@/ui/PageHeading';
import { HeaderCircleButton } from '@/ui/header/HeaderCircleButton';
import { useWindowClass } from '@/ui/layout/environment';
import { READABLE_CONTENT_MAX_WIDTH } from '@/ui/layout/readableColumn';
import { useInsetsOrNone, useScreenBottomInset } from '@/ui/screenInsets';
import { useAct } from '@/ui/tasks/useAct';
import { spacing } from '@/ui/theme';
import { useAppTheme } from '@/ui/ThemeProvider';
import { FollowUpField } from '../question/FollowUpField';

/** A long question is still scrolling below the top bar when the bar becomes glass. */
const HEADER_FADE = { start: 28, end: 76 };

/**
 * Only `question` and `children` are required. Without a `hash` the page works as usual but offers
 * no sharing.
 */
type AskAnswerLayoutProps = {
  question: string;
  /** Names the stored answer, as soon as there is one. */
  hash?: string;
  /**
   * True if left out. It can only hide the field, since a listener who is signed out does not get
   * it either way.
   */
  showFollowUp?: boolean;
  children: ReactNode;
};

/** The page of a question: the question itself, what is known of the answer, and a field for the next question. */
export function AskAnswerLayout({ question, hash, showFollowUp = true, children }: AskAnswerLayoutProps) {
  // The field for the next question needs a user, so it appears or goes when the session changes,
  // while the question and the answer stay.
  const isSignedIn = useAuth().user !== null;
  return (
    <GlassPage
      actions={<AnswerActions hash={hash} question={question} />}
      fade={HEADER_FADE}
      heading={(scrollY) => <QuestionHeading question={question} scrollY={scrollY} />}
      maxWidth={READABLE_CONTENT_MAX_WIDTH}
      testID="screen-ask-answer"
      title={question}
      tone="ask"
    >
      {(frame) => (
        <ScrollingColumn frame={frame}>
          {children}
          {showFollowUp && isSignedIn && <FollowUpField />}
        </ScrollingColumn>
      )}
    </GlassPage>
  );
}

/** The same page while its question is unknown. */
export function AskPageFallback({ children }: { children: ReactNode }) {
  // There is no question to show or share, so the title is empty, the heading draws nothing and
  // the actions are left out. The fade and the width match the full page.
  return (
    <GlassPage fade={HEADER_FADE} heading={() => null} maxWidth={READABLE_CONTENT_MAX_WIDTH} title="" tone="ask">
      {(frame) => <ScrollingColumn frame={frame}>{children}</ScrollingColumn>}
    </GlassPage>
  );
}

/**
 * Must be rendered within the frame of a `GlassPage`, and must place `header` itself, as the
 * column is where the heading gets drawn.
 */
function ScrollingColumn({ frame, children }: { frame: GlassPageFrame; children: ReactNode }) {
  const { header, scrollY, topInset } = frame;
  // The side insets are added to the normal padding, so on a phone held sideways the text keeps
  // its margin beyond a notch.
  const { left, right } = useInsetsOrNone();
  const paddingBottom = useScreenBottomInset();
  // The handler runs as a worklet on the UI thread and sets a shared value, so scrolling renders
  // nothing anew in React. Without this write, whatever follows `scrollY` would stay as it is at
  // the top.
  const onScroll = useAnimatedScrollHandler((event) => scrollY.set(event.contentOffset.y));
  return (
    <Animated.ScrollView
      contentContainerStyle={{
        paddingBottom,
        paddingLeft: spacing.md + left,
        paddingRight: spacing.md + right,
        paddingTop: topInset,
      }}
      keyboardDismissMode="on-drag"
      keyboardShouldPersistTaps="handled"
      onScroll={onScroll}
      scrollEventThrottle={16}
      showsVerticalScrollIndicator={false}
    >
      <View style={styles.column}>
        {header}
        <View style={styles.content}>{children}</View>
      </View>
    </Animated.ScrollView>
  );
}

/**
 * The brand line and the question sit in separate `FadingUnderBar` wrappers, both given the same
 * `scrollY`, so each can fade by its own place on the page.
 */
function QuestionHeading({ question, scrollY }: { question: string; scrollY: SharedValue<number> }) {
  const { t } = useTranslation();
  const { colors } = useAppTheme();
  // Narrow windows get the question at size 22 with lines of 30, all others at 26 with lines of
  // 34. Font size, line height and letter spacing change together.
  const isCompact = useWindowClass() === 'compact';
  return (
    <View style={styles.heading}>
      <FadingUnderBar scrollY={scrollY}>
        <View style={styles.brand}>
          <View style={[styles.tile, { backgroundColor: colors.cardSecondary, borderColor: colors.border }]}>
            <AudioLinesIcon color={colors.foreground} size={13} />
          </View>
          <AppText color="muted" variant="caption">
            {t('ask.title')}
          </AppText>
        </View>
      </FadingUnderBar>
      <FadingUnderBar scrollY={scrollY}>
        <PageHeading selectable style={isCompact ? styles.question : styles.wideQuestion} variant="display">
          {question}
        </PageHeading>
      </FadingUnderBar>
    </View>
  );
}

/**
 * The history button is there in every state of the answer. The share button waits for the hash,
 * since the link is built from it.
 */
function AnswerActions({ hash, question }: { hash?: string; question: string }) {
  const { t } = useTranslation();
  const router = useRouter();
  const shareText = useShareText();
  const { act } = useAct();
  // Takes the hash as an argument because the prop may be undefined; the button that calls it is
  // rendered only after that check. The message holds the question on its first line and the link
  // on its second.
  const share = (answerHash: string) => {
    const link = buildAnswerShareUrl(runtimeConfig.apiUrl, answerHash);
    // Rejects when the listener closes the share sheet.
    act('share', (page) => shareText({ message: `${question} | Sonivex\n${link}` }, page), { tell: () => {} });
  };
  // `dismissTo` goes back to the history if it is already in the stack, so moving between history
  // and answers does not pile up copies of it.
  return (
    <>
      <HeaderCircleButton
        accessibilityLabel={t('ask.history')}
        icon={HistoryIcon}
        onPress={() => router.dismissTo('/ask/history')}
      />
      {hash !== undefined && (
        <HeaderCircleButton accessibilityLabel={t('common.share')} icon={ShareIcon} onPress={() => share(hash)} />
      )}
    </>
  );
}

/**
 * `column` fills narrow windows and is centred once the window is wider than the readable maximum.
 */
const styles = StyleSheet.create({
  brand: { alignItems: 'center', flexDirection: 'row', gap: spacing.xs },
  column: { alignSelf: 'center', maxWidth: READABLE_CONTENT_MAX_WIDTH, width: '100%' },
  content: { gap: spacing.lg, paddingTop: spacing.sm },
  heading: { gap: spacing.sm, paddingTop: spacing.xxs },
  question: { fontSize: 22, letterSpacing: -0.45, lineHeight: 30 },
  tile: {
    alignItems: 'center',
    borderRadius: 7,
    borderWidth: StyleSheet.hairlineWidth,
    height: 22,
    justifyContent: 'center',
    width: 22,
  },
  wideQuestion: { fontSize: 26, letterSpacing: -0.5, lineHeight: 34 },
});
