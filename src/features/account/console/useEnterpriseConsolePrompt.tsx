import { useCallback } from 'react';
import { useTranslation } from '@/locales/useTranslation';
import { openBrowserAsync } from '@/platform/webBrowser';
import { useAlertDialog, useConfirmDialog } from '@/ui/dialogs/ConfirmDialogProvider';
import { ConsoleUrl, ENTERPRISE_CONSOLE_URL } from './ConsoleUrl';

/** Asks before it opens the console for companies, which is a web page. */
export function useEnterpriseConsolePrompt(): () => Promise<void> {
  const confirm = useConfirmDialog();
  const alert = useAlertDialog();
  const { t } = useTranslation();
  return useCallback(async () => {
    const isWanted = await confirm({
      title: t('enterpriseConsole.promptTitle'),
      description: t('enterpriseConsole.promptDescription'),
      content: <ConsoleUrl />,
      confirmLabel: t('enterpriseConsole.openWeb'),
      cancelLabel: t('enterpriseConsole.notNow'),
    });
    if (!isWanted) return;
    await openBrowserAsync(ENTERPRISE_CONSOLE_URL).catch(() => alert({ title: t('common.loadError') }));
  }, [alert, confirm, t]);
}
