import type { ReactNode } from 'react';
import { ClipProcessingProvider } from '@/core/processing/ClipProcessingProvider';
import { EpisodeProcessingProvider } from '@/core/processing/EpisodeProcessingProvider';
import { PlayerOverlayProvider } from '@/navigation/PlayerOverlayProvider';
import { PushProvider } from '@/features/push/PushProvider';
import { ClipAttentionNotice } from '@/media-services/clips/ClipAttentionNotice';
import { ConfirmDialogProvider } from '@/ui/dialogs/ConfirmDialogProvider';
import { ReadingPreferencesProvider } from '@/ui/reading/ReadingPreferencesProvider';
import { ToastProvider } from '@/ui/toast/ToastProvider';
import { EpisodeUnavailableNotice } from './notices/EpisodeUnavailableNotice';
import { ServiceUnreachableNotice } from './notices/ServiceUnreachableNotice';

/** What screens may count on once the account is known. Each uses those around it. */
export function AppServices({ children }: { children: ReactNode }) {
  return (
    <ReadingPreferencesProvider>
      <ClipProcessingProvider>
        <EpisodeProcessingProvider>
          <PlayerOverlayProvider>
            <ConfirmDialogProvider>
              <ToastProvider>
                <PushProvider>{children}</PushProvider>
              </ToastProvider>
            </ConfirmDialogProvider>
          </PlayerOverlayProvider>
        </EpisodeProcessingProvider>
      </ClipProcessingProvider>
    </ReadingPreferencesProvider>
  );
}

/** They show nothing of their own and speak up on any screen. */
export function AppNotices() {
  return (
    <>
      <ServiceUnreachableNotice />
      <EpisodeUnavailableNotice />
      <ClipAttentionNotice />
    </>
  );
}
