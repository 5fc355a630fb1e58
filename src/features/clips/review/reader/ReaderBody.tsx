import { StyleSheet, View } from 'react-native';
import { useTranslation } from '@/locales/useTranslation';
import { AppPressable } from '@/ui/AppPressable';
import { AppText } from '@/ui/AppText';
import { SkeletonGroup, SkeletonTextLine } from '@/ui/skeleton/Skeleton';
import { spacing, typography } from '@/ui/theme';
import { useAppTheme } from '@/ui/ThemeProvider';
import type { ReaderContent } from './readerContent';
import { ContentQuote, TakeawayList } from './ReaderTexts';

type ReaderBodyProps = {
  content: ReaderContent;
  detailError: boolean;
  detailLoading: boolean;
  onRetryDetail: () => void;
};

/** The chosen text, or why there is none. */
export function ReaderBody({ content, detailError, detailLoading, onRetryDetail }: ReaderBodyProps) {
  if (detailLoading) return <LoadingText />;
  if (content.isEmpty) return <NoText onRetry={detailError ? onRetryDetail : null} />;
  return content.tab === 'summary' ? (
    <TakeawayList takeaways={content.takeaways} />
  ) : (
    <ContentQuote paragraphs={content.paragraphs} />
  );
}

/** `onRetry` is null if the clip has no text, and set if its record could not be read. */
function NoText({ onRetry }: { onRetry: (() => void) | null }) {
  const { t } = useTranslation();
  return (
    <View style={styles.notice}>
      <AppText color="muted" style={styles.noticeText} variant="caption">
        {t(onRetry ? 'common.loadError' : 'clipReview.noDetails')}
      </AppText>
      {onRetry && (
        <AppPressable
          hitSlop={12}
          onPress={onRetry}
          style={({ pressed }) => pressed && styles.pressed}
          testID="clip-review-retry-detail"
        >
          <AppText style={styles.retry} variant="caption">
            {t('common.retry')}
          </AppText>
        </AppPressable>
      )}
    </View>
  );
}

const BARS = ['94%', '100%', '78%', '96%', '52%'] as const;

function LoadingText() {
  const { t } = useTranslation();
  const { colors } = useAppTheme();
  return (
    <SkeletonGroup accessibilityLabel={t('common.loading')} accessibilityRole="progressbar" accessible aria-busy>
      {BARS.map((width) => (
        <SkeletonTextLine color={colors.hoverSurfaceStrong} height={24} key={width} width={width} />
      ))}
    </SkeletonGroup>
  );
}

const styles = StyleSheet.create({
  notice: { alignItems: 'center', flex: 1, gap: spacing.sm, justifyContent: 'center' },
  noticeText: { textAlign: 'center' },
  pressed: { opacity: 0.64 },
  retry: { fontFamily: typography.semibold },
});
