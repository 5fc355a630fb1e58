import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import type { TFunction } from 'i18next';
import { useRouter } from 'expo-router';
import ChevronRightIcon from 'lucide-react-native/icons/chevron-right';
import FileUpIcon from 'lucide-react-native/icons/file-up';
import XIcon from 'lucide-react-native/icons/x';
import type { OpmlImportSummary } from '@/core/client/records/imports';
import { useAuth } from '@/core/session/AuthProvider';
import { noteFailure } from '@/core/noteFailure';
import { isOpmlImportPolling, isOpmlImportTerminal } from '@/features/import/opml/opmlImport';
import { dismissOpmlImport, refreshOpmlImport, useOpmlImportSummary } from '@/features/import/opml/activeOpmlImport';
import { useTranslation } from '@/locales/useTranslation';
import { AppPressable } from '@/ui/AppPressable';
import { AppText } from '@/ui/AppText';
import { LoadingIndicator } from '@/ui/LoadingIndicator';
import { radii, spacing } from '@/ui/theme';
import { useAppTheme } from '@/ui/ThemeProvider';

/** Tells how the listener's OPML import goes, and leads to it. */
export function OpmlImportNotice() {
  const { user } = useAuth();
  const { data } = useOpmlImportSummary(user !== null);
  return data ? <NoticeCard summary={data} /> : null;
}

function NoticeCard({ summary }: { summary: OpmlImportSummary }) {
  const { t } = useTranslation();
  const { colors } = useAppTheme();
  const router = useRouter();
  const hasEnded = isOpmlImportTerminal(summary.status);
  return (
    <View style={[styles.card, { backgroundColor: colors.accentSoft, borderColor: colors.accentSoft }]}>
      <AppPressable
        accessibilityRole="link"
        onPress={() => router.push({ pathname: '/import', params: { tab: 'opml' } })}
        style={({ pressed }) => [styles.open, pressed && styles.pressed]}
      >
        {isOpmlImportPolling(summary.status) ? (
          <LoadingIndicator color={colors.accent} />
        ) : (
          <FileUpIcon color={colors.accent} size={17} />
        )}
        <AppText style={styles.text} variant="caption">
          {describeImport(summary, t)}
        </AppText>
        {!hasEnded && <ChevronRightIcon color={colors.muted} size={16} />}
      </AppPressable>
      {hasEnded && <DismissButton summary={summary} />}
    </View>
  );
}

function DismissButton({ summary }: { summary: OpmlImportSummary }) {
  const { t } = useTranslation();
  const { colors } = useAppTheme();
  const [isDismissing, setDismissing] = useState(false);
  const dismiss = async () => {
    setDismissing(true);
    // If this fails, the notice stays, and can be dismissed again.
    await dismissOpmlImport(summary).catch((error) => noteFailure('OPML import: close the notice', error));
    await refreshOpmlImport();
    setDismissing(false);
  };
  return (
    <AppPressable
      accessibilityLabel={t('opmlImport.notice.dismiss')}
      disabled={isDismissing}
      hitSlop={8}
      onPress={() => void dismiss()}
      style={({ pressed }) => [styles.dismiss, pressed && styles.pressed]}
    >
      <XIcon color={colors.muted} size={17} />
    </AppPressable>
  );
}

function describeImport(summary: OpmlImportSummary, t: TFunction): string {
  const { status, validatedCount, totalCount, selectedCount: selected } = summary;
  if (isOpmlImportTerminal(status)) return t('opmlImport.notice.finished');
  switch (status) {
    case 'Ready':
      return t('opmlImport.notice.ready');
    case 'Cancelling':
      return t('opmlImport.notice.cancelling');
    case 'Validating':
      return t('opmlImport.notice.validating', { done: validatedCount, total: totalCount });
    default: {
      const done = summary.succeededCount + summary.alreadyFollowingCount + summary.failedCount;
      return t('opmlImport.notice.importing', { done, total: selected });
    }
  }
}

const styles = StyleSheet.create({
  card: { alignItems: 'center', borderRadius: radii.md, borderWidth: 1, flexDirection: 'row', minHeight: 44 },
  open: {
    alignItems: 'center',
    flex: 1,
    flexDirection: 'row',
    gap: spacing.sm,
    paddingHorizontal: spacing.md,
    paddingVertical: spacing.sm,
  },
  text: { flex: 1 },
  dismiss: { alignItems: 'center', height: 44, justifyContent: 'center', width: 44 },
  pressed: { opacity: 0.64 },
});
