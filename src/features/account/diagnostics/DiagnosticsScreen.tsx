import { setStringAsync } from 'expo-clipboard';
import CopyIcon from 'lucide-react-native/icons/copy';
import RefreshIcon from 'lucide-react-native/icons/refresh-cw';
import { useState } from 'react';
import { useTranslation } from 'react-i18next';
import { StyleSheet, View } from 'react-native';
import { queryClient } from '@/core/client/queryClient';
import { noteFailure } from '@/core/noteFailure';
import { AppText } from '@/ui/AppText';
import { AppButton } from '@/ui/Button';
import { useAttempt } from '@/ui/dialogs/useAttempt';
import { SettingsGroup } from '@/ui/settings/SettingsGroup';
import { YouModalPageBody } from '@/ui/settings/YouModalPageBody';
import { spacing, typography } from '@/ui/theme';
import { useAppTheme } from '@/ui/ThemeProvider';
import { useCopiedToast, useToast } from '@/ui/toast/ToastProvider';
import { buildDiagnosticsReport, type DiagnosticsRow } from './diagnosticsReport';
import { refreshServiceCache } from './refreshServiceCache';
import { useDiagnostics } from './useDiagnostics';

const countCachedQueries = () => queryClient.getQueryCache().getAll().length;

/** Facts that help to find the cause of a problem. */
export function DiagnosticsScreen() {
  const { t } = useTranslation();
  const attempt = useAttempt();
  const toast = useToast();
  const showCopied = useCopiedToast();
  const [cachedQueries, setCachedQueries] = useState(countCachedQueries);
  const rows = useDiagnostics(cachedQueries);

  const copyReport = () =>
    setStringAsync(buildDiagnosticsReport(t('diagnostics.reportTitle'), rows)).then(
      () => showCopied(t('diagnostics.copiedTitle')),
      (error) => noteFailure('diagnostics: copy', error),
    );
  const refreshApiCache = () =>
    attempt(async () => {
      await refreshServiceCache(queryClient);
      setCachedQueries(countCachedQueries());
      toast(t('diagnostics.cacheRefreshedTitle'));
    });

  return (
    <YouModalPageBody testID="screen-diagnostics">
      <SettingsGroup>
        {rows.map((row, index) => (
          <Fact {...row} hasDivider={index > 0} key={row.label} />
        ))}
      </SettingsGroup>
      <AppText color="muted" variant="caption">
        {t('diagnostics.privacyNotice')}
      </AppText>
      <View style={styles.actions}>
        <AppButton icon={CopyIcon} label={t('diagnostics.copy')} onPress={() => void copyReport()} />
        <AppButton
          icon={RefreshIcon}
          label={t('diagnostics.refreshCache')}
          onPress={() => void refreshApiCache()}
          variant="secondary"
        />
      </View>
    </YouModalPageBody>
  );
}

function Fact({ label, value, hasDivider }: DiagnosticsRow & { hasDivider: boolean }) {
  const { colors } = useAppTheme();
  return (
    <View style={[styles.fact, hasDivider && [styles.divider, { borderColor: colors.border }]]}>
      <AppText color="muted" style={styles.label} variant="caption">
        {label}
      </AppText>
      <AppText selectable style={styles.value} variant="label">
        {value}
      </AppText>
    </View>
  );
}

const styles = StyleSheet.create({
  fact: { gap: 2, paddingHorizontal: spacing.md, paddingVertical: 10 },
  divider: { borderTopWidth: StyleSheet.hairlineWidth },
  label: { fontSize: 12, lineHeight: 16 },
  value: { fontFamily: typography.medium },
  actions: { flexDirection: 'row', flexWrap: 'wrap', gap: spacing.sm },
});
