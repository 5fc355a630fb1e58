/*
 * Shows and saves the switch that makes new clips go to one service. The stored value comes in as
 * `enabled`; `wanted` covers for it just while a save runs, so the switch moves at once and needs
 * no step to move back after a failure. A change is posted through `sendChange`, which also gets a
 * check against the stored connections. After that the shown connection is updated and a toast
 * confirms it, while a failure opens an alert.
 */
import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { apiClient } from '@/core/client/apiClient';
import { ApiError } from '@/core/client/apiError';
import { sendChange } from '@/core/client/lostAnswers';
import type { ConnectionProvider } from '@/core/client/records/connections';
import { useTranslation } from '@/locales/useTranslation';
import { SwitchRow, SwitchRowSkeleton } from '@/ui/controls/SwitchRow';
import { useAlertDialog } from '@/ui/dialogs/ConfirmDialogProvider';
import { useAct } from '@/ui/tasks/useAct';
import { radii, spacing } from '@/ui/theme';
import { useAppTheme } from '@/ui/ThemeProvider';
import { useToast } from '@/ui/toast/ToastProvider';
import { showConnection } from './shownConnections';

type ClipAutoSendSettingProps = {
  provider: ConnectionProvider;
  /** Of the service. */
  name: string;
  /** As the service has stored it. */
  enabled: boolean;
  /** Why it can't be switched on now. */
  unavailableReason?: string | null;
};

/** Whether new clips go to a service by themselves. */
export function ClipAutoSendSetting({ provider, name, enabled, unavailableReason }: ClipAutoSendSettingProps) {
  const { t } = useTranslation();
  const { colors } = useAppTheme();
  const alert = useAlertDialog();
  const toast = useToast();
  const { act, running } = useAct();
  /** Shown while it is being saved. */
  const [wanted, setWanted] = useState(enabled);
  const isSaving = running.length > 0;
  // If a save from off to on fails, `wanted` stays true, but the switch shows `enabled` again and
  // so goes back to off.
  const isOn = isSaving ? wanted : enabled;

  const change = (next: boolean) => {
    // Set before the task starts, so that the switch already has its new value when `isSaving`
    // turns true.
    setWanted(next);
    const save = async () => {
      // The second function reads the connections and compares the stored value with the wanted
      // one, which tells whether the change is in place without posting it again.
      await sendChange(
        () => apiClient.POST('/api/user/connections/clip-auto-send', { body: { enabled: next, provider } }),
        async () => (await apiClient.GET('/api/user/connections')).data[provider]?.autoSendClips === next,
      );
      // Not awaited, so the toast doesn't wait for it.
      void showConnection(provider, { autoSendClips: next });
      toast(t(next ? 'connections.clipAutoSendOn' : 'connections.clipAutoSendOff', { name }));
    };
    const tell = (error: unknown) => {
      // Just a 409 carries a text that is shown to the listener. Other errors, and a 409 with a
      // blank body, give an alert with its title alone.
      const reason = error instanceof ApiError && error.status === 409 ? error.rawBody.trim() : '';
      alert({ title: t('connections.clipAutoSendFailed'), description: reason || undefined });
    };
    act('save', save, { tell });
  };
  // A reason for being unavailable takes the place of the description and blocks switching on, but
  // a switch that is on can still be turned off.
  return (
    <SwitchRow
      accessibilityHint={unavailableReason ?? undefined}
      accessibilityLabel={t('connections.clipAutoSendLabel', { name })}
      description={unavailableReason ?? t('connections.clipAutoSendDescription')}
      disabled={isSaving || (unavailableReason != null && !isOn)}
      onValueChange={change}
      style={[styles.row, { backgroundColor: colors.cardSecondary }]}
      title={t('connections.clipAutoSend')}
      value={isOn}
    />
  );
}

/**
 * Shares the row style and background with the real setting, so that the row keeps its padding and
 * corners when the content arrives.
 */
export function ClipAutoSendSettingSkeleton() {
  const { colors } = useAppTheme();
  return (
    <View style={[styles.row, { backgroundColor: colors.cardSecondary }]}>
      <SwitchRowSkeleton />
    </View>
  );
}

const styles = StyleSheet.create({
  row: { borderRadius: radii.md, paddingHorizontal: spacing.md, paddingVertical: 14 },
});
