import { useEffect, type ReactNode } from 'react';
import { useFormattingLocale } from '@/core/language/LanguageProvider';
import { ClipProcessingProvider } from '@/core/processing/ClipProcessingProvider';
import { EpisodeProcessingProvider } from '@/core/processing/EpisodeProcessingProvider';
import { PlayerOverlayProvider } from '@/navigation/PlayerOverlayProvider';
import { AndroidUpdateProvider } from '@/features/account/updates/AndroidUpdateProvider';
import { NotionExportWatcher } from '@/features/export/NotionExportWatcher';
import { PushProvider } from '@/features/push/PushProvider';
import { prepareDates } from '@/ui/dates';
import { ConfirmDialogProvider } from '@/ui/dialogs/ConfirmDialogProvider';
import { ReadingPreferencesProvider } from '@/ui/reading/ReadingPreferencesProvider';
import { ToastProvider } from '@/ui/toast/ToastProvider';
import { ClipAttentionNotice } from './notices/ClipAttentionNotice';
import { EpisodeUnavailableNotice } from './notices/EpisodeUnavailableNotice';
import { ServiceUnreachableNotice } from './notices/ServiceUnreachableNotice';

/** The services that every screen may use, once the account is known. Each may use the ones around it. */
export function AppServices({ children }: { children: ReactNode }) {
  return (
    <ReadingPreferencesProvider>
      <ClipProcessingProvider>
        <EpisodeProcessingProvider>
          <PlayerOverlayProvider>
            <ConfirmDialogProvider>
              <ToastProvider>
                <PushProvider>
                  <AndroidUpdateProvider>{children}</AndroidUpdateProvider>
                </PushProvider>
              </ToastProvider>
            </ConfirmDialogProvider>
          </PlayerOverlayProvider>
        </EpisodeProcessingProvider>
      </ClipProcessingProvider>
    </ReadingPreferencesProvider>
  );
}

/** Prepares what the next screens need. */
export function NextScreenPreparation() {
  const locale = useFormattingLocale();
  useEffect(() => prepareDates(locale), [locale]);
  return null;
}

/** Messages that may appear on any screen. */
export function AppNotices() {
  return (
    <>
      <ServiceUnreachableNotice />
      <EpisodeUnavailableNotice />
      <ClipAttentionNotice />
      <NotionExportWatcher />
    </>
  );
}
