import { StyleSheet, View } from 'react-native';
import BookmarkIcon from 'lucide-react-native/icons/bookmark';
import AlertIcon from 'lucide-react-native/icons/circle-alert';
import RefreshIcon from 'lucide-react-native/icons/refresh-cw';
import { useTranslation } from '@/locales/useTranslation';
import { useIsConnected } from '@/platform/networkState';
import { AppText } from './AppText';
import { AppButton, type AppButtonVariant } from './Button';
import type { AppIcon } from './icon';
import { Skeleton, SkeletonGroup } from './skeleton/Skeleton';
import { radii, spacing, typography } from './theme';
import { useAppTheme } from './ThemeProvider';

type QueryFeedbackProps = {
  loading?: boolean;
  error?: boolean;
  title?: string | null;
  message?: string | null;
  icon?: AppIcon;
  action?: { label: string; onPress: () => void; testID?: string; variant?: AppButtonVariant };
  /** Shown as "Try again" when `error` is set. */
  onRetry?: () => void;
};

/** Replaces a screen's content while it loads, after loading failed, and when nothing was found. */
export function QueryFeedback({ loading = false, ...props }: QueryFeedbackProps) {
  return loading ? <LoadingRows /> : <FeedbackCard {...props} />;
}

function LoadingRows() {
  const { t } = useTranslation();
  return (
    <SkeletonGroup
      accessibilityLabel={t('common.loading')}
      accessibilityLiveRegion="polite"
      accessibilityRole="progressbar"
      accessible
      aria-busy
      style={styles.rows}
    >
      <LoadingRow />
      <LoadingRow />
    </SkeletonGroup>
  );
}

function LoadingRow() {
  return (
    <View style={styles.row}>
      <Skeleton style={styles.artwork} />
      <View style={styles.bars}>
        <Skeleton style={styles.titleBar} />
        <Skeleton style={styles.textBar} />
        <Skeleton style={styles.shortBar} />
      </View>
    </View>
  );
}

function FeedbackCard({ error = false, title, message, icon, action, onRetry }: Omit<QueryFeedbackProps, 'loading'>) {
  const { colors } = useAppTheme();
  const { t } = useTranslation();
  const isConnected = useIsConnected();
  const Icon = icon ?? (error ? AlertIcon : BookmarkIcon);
  const heading = title ?? t(error ? 'common.loadError' : 'common.noResults');
  const explanation = message ?? (error && !isConnected ? t('common.offlineHint') : null);
  return (
    // Screen readers then tell the end of the loading, too.
    <View accessibilityLiveRegion="polite" style={[styles.card, { backgroundColor: colors.card }]}>
      <View style={[styles.tile, { backgroundColor: error ? `${colors.danger}0C` : colors.accentSoft }]}>
        <Icon color={error ? colors.danger : colors.accent} size={24} />
      </View>
      <AppText accessibilityRole="header" fits={5} style={styles.title} variant="title">
        {heading}
      </AppText>
      {explanation !== null && explanation !== heading && (
        <AppText color="muted" style={styles.message}>
          {explanation}
        </AppText>
      )}
      {action && (
        <AppButton
          label={action.label}
          onPress={action.onPress}
          testID={action.testID}
          variant={action.variant ?? 'secondary'}
        />
      )}
      {error && onRetry && (
        <AppButton icon={RefreshIcon} label={t('common.retry')} onPress={onRetry} variant="secondary" />
      )}
    </View>
  );
}

const styles = StyleSheet.create({
  artwork: { height: 48, width: 48 },
  bars: { flex: 1, gap: spacing.xs },
  card: { alignItems: 'center', borderRadius: radii.md, gap: spacing.sm, padding: spacing.lg },
  message: { fontSize: 14, lineHeight: 21, textAlign: 'center' },
  row: { alignItems: 'center', flexDirection: 'row', gap: spacing.sm },
  rows: { gap: spacing.lg },
  shortBar: { height: 10, width: '42%' },
  textBar: { height: 10, width: '62%' },
  tile: { alignItems: 'center', borderRadius: radii.md, height: 52, justifyContent: 'center', width: 52 },
  title: { fontFamily: typography.semibold, fontSize: 18, textAlign: 'center' },
  titleBar: { height: 14, width: '88%' },
});
