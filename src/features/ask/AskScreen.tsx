import { Keyboard, RefreshControl, StyleSheet, View } from 'react-native';
import { useRouter } from 'expo-router';
import AudioLinesIcon from 'lucide-react-native/icons/audio-lines';
import HistoryIcon from 'lucide-react-native/icons/history';
import { api } from '@/core/client/apiClient';
import { useAuth } from '@/core/session/AuthProvider';
import { useTranslation } from '@/locales/useTranslation';
import { AppText } from '@/ui/AppText';
import { AppButton } from '@/ui/Button';
import { AmbientHeaderWash } from '@/ui/header/AmbientHeaderWash';
import { READABLE_CONTENT_MAX_WIDTH } from '@/ui/layout/readableColumn';
import { useRefreshControl } from '@/ui/lists/useRefreshControl';
import { useTurn } from '@/ui/rendering/useTurn';
import { Screen } from '@/ui/Screen';
import { useScreenTopInset } from '@/ui/screenInsets';
import { SignedOutScreen } from '@/ui/signedOut/SignedOutScreen';
import { spacing } from '@/ui/theme';
import { useAppTheme } from '@/ui/ThemeProvider';
import { AskComposer } from './question/AskComposer';
import { useOpenQuestion } from './question/useOpenQuestion';
import { RecentQuestions } from './tab/RecentQuestions';
import { StarterQuestions } from './tab/StarterQuestions';

/** The tab for questions to the whole library. */
export function AskScreen() {
  const { t } = useTranslation();
  if (useAuth().user) return <AskTab />;
  return (
    <SignedOutScreen description={t('ask.signInDescription')} icon={AudioLinesIcon} title={t('ask.title')} tone="ask" />
  );
}

const RECENT_QUESTIONS = 3;
const RECENT_STALE_MS = 60_000;

function AskTab() {
  const { t } = useTranslation();
  const router = useRouter();
  const openQuestion = useOpenQuestion();
  const { data: recent, refetch } = api.useQuery(
    'get',
    '/api/user/ask-history/inf',
    { params: { query: { keyword: null, page: 0, pageSize: RECENT_QUESTIONS } } },
    { staleTime: RECENT_STALE_MS },
  );
  const refresh = useRefreshControl(refetch);
  const topInset = useScreenTopInset();
  // Draw what lies below the field after the first frame, so that the tab opens faster.
  const isDrawn = useTurn();
  const openHistory = () => {
    Keyboard.dismiss();
    router.push('/ask/history');
  };
  return (
    <Screen
      keyboardDismissMode="on-drag"
      refreshControl={<RefreshControl {...refresh} progressViewOffset={topInset} />}
      testID="screen-ask"
    >
      <View style={styles.wash}>
        <AmbientHeaderWash height={300} tone="ask" />
      </View>
      <View style={styles.column}>
        <AskTopBar onOpenHistory={openHistory} />
        <View style={styles.heading}>
          <AppText accessibilityRole="header" fits={3} style={styles.headline} variant="display">
            {t('ask.headline')}
          </AppText>
          <AppText color="muted" style={styles.subtitle}>
            {t('ask.subtitle')}
          </AppText>
        </View>
        <AskComposer onAsk={openQuestion} />
        {isDrawn && <StarterQuestions onAsk={openQuestion} />}
        {isDrawn && recent && recent.length > 0 && (
          <RecentQuestions onOpenHistory={openHistory} questions={recent.slice(0, RECENT_QUESTIONS)} />
        )}
      </View>
    </Screen>
  );
}

function AskTopBar({ onOpenHistory }: { onOpenHistory: () => void }) {
  const { t } = useTranslation();
  const { colors } = useAppTheme();
  return (
    <View style={styles.topBar}>
      <View style={styles.brand}>
        <View style={[styles.tile, { backgroundColor: colors.cardSecondary, borderColor: colors.border }]}>
          <AudioLinesIcon color={colors.foreground} size={16} />
        </View>
        <AppText fits={2} style={styles.brandName} variant="label">
          {t('ask.title')}
        </AppText>
      </View>
      <AppButton
        icon={HistoryIcon}
        iconSize={16}
        label={t('ask.history')}
        onPress={onOpenHistory}
        size="small"
        variant="outline"
      />
    </View>
  );
}

const styles = StyleSheet.create({
  brand: { alignItems: 'center', flexDirection: 'row', flexShrink: 1, gap: 10 },
  brandName: { flexShrink: 1 },
  column: { alignSelf: 'center', gap: spacing.lg, maxWidth: READABLE_CONTENT_MAX_WIDTH, width: '100%' },
  heading: { gap: spacing.xs },
  headline: { fontSize: 26, letterSpacing: -0.5 },
  subtitle: { fontSize: 15, lineHeight: 22 },
  tile: {
    alignItems: 'center',
    borderRadius: 9,
    borderWidth: StyleSheet.hairlineWidth,
    height: 30,
    justifyContent: 'center',
    width: 30,
  },
  topBar: { alignItems: 'center', flexDirection: 'row', gap: spacing.sm, justifyContent: 'space-between' },
  wash: { left: 0, pointerEvents: 'none', position: 'absolute', right: 0, top: 0 },
});
