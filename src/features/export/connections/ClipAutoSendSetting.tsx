import { useState } from 'react';
import { StyleSheet } from 'react-native';
import { api } from '@/core/client/apiClient';
import { ApiError } from '@/core/client/apiError';
import type { ConnectionProvider } from '@/core/client/records/connections';
import { useTranslation } from '@/locales/useTranslation';
import { SwitchRow } from '@/ui/controls/SwitchRow';
import { useAlertDialog } from '@/ui/dialogs/ConfirmDialogProvider';
import { radii, spacing } from '@/ui/theme';
import { useAppTheme } from '@/ui/ThemeProvider';
import { useToast } from '@/ui/toast/ToastProvider';

type ClipAutoSendSettingProps = {
  provider: ConnectionProvider;
  /** Of the service. */
  name: string;
  /** As the service has stored it. */
  enabled: boolean;
  /** Reads the stored value again. */
  onSaved: () => Promise<unknown>;
  /** Why it can't be switched on now. */
  unavailableReason?: string | null;
};

/** Whether new clips go to a service by themselves. */
export function ClipAutoSendSetting({ provider, name, enabled, onSaved, unavailableReason }: ClipAutoSendSettingProps) {
  const { t } = useTranslation();
  const { colors } = useAppTheme();
  const alert = useAlertDialog();
  const toast = useToast();
  const { mutateAsync } = api.useMutation('post', '/api/user/connections/clip-auto-send');
  /** Shown while it is being saved. */
  const [pending, setPending] = useState<boolean | null>(null);
  const isOn = pending ?? enabled;

  const change = async (next: boolean) => {
    setPending(next);
    try {
      await mutateAsync({ body: { enabled: next, provider } });
      await onSaved();
      toast(t(next ? 'connections.clipAutoSendOn' : 'connections.clipAutoSendOff', { name }));
    } catch (error) {
      const reason = error instanceof ApiError && error.status === 409 ? error.rawBody.trim() : '';
      alert({ title: t('connections.clipAutoSendFailed'), description: reason || undefined });
    } finally {
      setPending(null);
    }
  };
  return (
    <SwitchRow
      accessibilityHint={unavailableReason ?? undefined}
      accessibilityLabel={t('connections.clipAutoSendLabel', { name })}
      description={unavailableReason ?? t('connections.clipAutoSendDescription')}
      disabled={pending !== null || (unavailableReason != null && !isOn)}
      onValueChange={(next) => void change(next)}
      style={[styles.row, { backgroundColor: colors.cardSecondary }]}
      title={t('connections.clipAutoSend')}
      value={isOn}
    />
  );
}

const styles = StyleSheet.create({
  row: { borderRadius: radii.md, paddingHorizontal: spacing.md, paddingVertical: 14 },
});
