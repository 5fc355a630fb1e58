import { setStringAsync } from 'expo-clipboard';
import CopyIcon from 'lucide-react-native/icons/copy';
import RefreshIcon from 'lucide-react-native/icons/refresh-cw';
import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { queryClient } from '@/core/client/queryClient';
import { noteFailure } from '@/core/noteFailure';
import { useTranslation } from '@/locales/useTranslation';
import { AppText } from '@/ui/AppText';
import { AppButton } from '@/ui/Button';
import { Fact } from '@/ui/settings/Fact';
import { SettingsGroup } from '@/ui/settings/SettingsGroup';
import { YouModalPageBody } from '@/ui/settings/YouModalPageBody';
import { useAct } from '@/ui/tasks/useAct';
import { spacing } from '@/ui/theme';
import { useCopiedToast, useToast } from '@/ui/toast/ToastProvider';
import { buildDiagnosticsReport } from './diagnosticsReport';
import { refreshServiceCache } from './refreshServiceCache';
import { useDiagnostics } from './useDiagnostics';

const countCachedQueries = () => queryClient.getQueryCache().getAll().length;

/** Facts that help to find the cause of a problem. */
export function DiagnosticsScreen() {
  const { t } = useTranslation();
  const { act } = useAct();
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
    act('refresh', async () => {
      await refreshServiceCache(queryClient);
      setCachedQueries(countCachedQueries());
      toast(t('diagnostics.cacheRefreshedTitle'));
    });

  return (
    <YouModalPageBody testID="screen-diagnostics">
      <SettingsGroup>
        {rows.map((row, index) => (
          <Fact {...row} divider={index > 0} key={row.label} />
        ))}
      </SettingsGroup>
      <AppText color="muted" variant="caption">
        {t('diagnostics.privacyNotice')}
      </AppText>
      <View style={styles.actions}>
        <AppButton
          icon={CopyIcon}
          label={t('diagnostics.copy')}
          onPress={() => void copyReport()}
          style={styles.action}
        />
        <AppButton
          icon={RefreshIcon}
          label={t('diagnostics.refreshCache')}
          onPress={refreshApiCache}
          style={styles.action}
          variant="secondary"
        />
      </View>
    </YouModalPageBody>
  );
}

const styles = StyleSheet.create({
  actions: { flexDirection: 'row', flexWrap: 'wrap', gap: spacing.sm },
  /** Together they fill the row, or one row each. */
  action: { flexGrow: 1 },
});
