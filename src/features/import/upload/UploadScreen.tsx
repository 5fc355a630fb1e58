/*
 * Shows the upload page: a signed-out notice without a user, else the form above the list of
 * uploaded episodes. `UploadWorkspace` owns one upload for each user and screen, hands it to the
 * form, and guards it against an unintended leave. The upload is cleared when the screen goes and
 * before a sign-out, so its work does not outlive either.
 */
import { useEffect, useState } from 'react';
import CloudUploadIcon from 'lucide-react-native/icons/cloud-upload';
import { useStore } from 'zustand';
import { registerBeforeSignOut } from '@/core/accountChanges';
import { useAuth } from '@/core/session/AuthProvider';
import { GlassPage } from '@/features/cards/glass/GlassPage';
import { EpisodeLibrary } from '@/features/library/episodes/EpisodeLibrary';
import { EpisodeToolbar } from '@/features/library/episodes/EpisodeToolbar';
import { useTranslation } from '@/locales/useTranslation';
import { useLeaveGuard } from '@/navigation/useLeaveGuard';
import { useConfirmDiscard } from '@/ui/dialogs/useConfirmDiscard';
import { READABLE_CONTENT_MAX_WIDTH } from '@/ui/layout/readableColumn';
import { SignedOutScreen } from '@/ui/signedOut/SignedOutScreen';
import { useToast } from '@/ui/toast/ToastProvider';
import { createAudioUpload, type AudioUpload } from './audioUpload';
import { UploadForm } from './UploadForm';
import { createUploadServices } from './uploadServices';

/** Makes episodes of the listener's own recordings, and lists them. */
export function UploadScreen() {
  const { t } = useTranslation();
  const { user } = useAuth();
  if (!user) {
    return (
      <SignedOutScreen
        description={t('upload.signInDescription')}
        icon={CloudUploadIcon}
        showBack
        testID="screen-upload"
        title={t('library.shortcuts.upload')}
        tone="violet"
      />
    );
  }
  // The key makes React build a new workspace for another user. Without it, the upload made with
  // the first user's id would stay in use.
  return <UploadWorkspace key={user.id} userId={user.id} />;
}

/**
 * A component of its own, so that its hooks run only when there is a user id.
 */
function UploadWorkspace({ userId }: { userId: string }) {
  const { t } = useTranslation();
  const upload = useAudioUpload(userId);
  useUploadLeaveGuard(upload);
  return (
    <GlassPage
      description={t('upload.description')}
      maxWidth={READABLE_CONTENT_MAX_WIDTH}
      testID="screen-upload"
      title={t('library.shortcuts.upload')}
      tone="violet"
    >
      {({ header, ...frame }) => (
        <EpisodeLibrary
          frame={{
            ...frame,
            header: (
              <>
                {header}
                <UploadForm upload={upload} />
                <EpisodeToolbar view="uploads" />
              </>
            ),
          }}
          view="uploads"
        />
      )}
    </GlassPage>
  );
}

/** An upload that ends with its screen and its account. */
function useAudioUpload(userId: string) {
  // The initialiser runs once for each mount. A plain call would create another upload on every
  // render and lose the file in progress.
  const [upload] = useState(() => createAudioUpload(createUploadServices(userId)));
  useEffect(() => {
    // Remove left files now: after the sign-out, the service may refuse.
    const unregister = registerBeforeSignOut(() => {
      // Clearing comes first because it starts the clean-up. The promise of `settle` is returned,
      // so that the sign-out can wait for it.
      upload.clearUpload();
      return upload.settle();
    });
    // An unmount cannot wait, so here the clean-up is started and runs on alone. Unregistering
    // keeps the sign-out from calling an upload whose screen has gone.
    return () => {
      unregister();
      upload.clearUpload();
    };
  }, [upload]);
  return upload;
}

/** Asks before the screen is left with a file on it. */
function useUploadLeaveGuard(upload: AudioUpload): void {
  const { t } = useTranslation();
  const confirmDiscard = useConfirmDiscard(t('upload.discardDescription'));
  const tell = useToast();
  // Selects a boolean, so progress reports cause no render through this hook: the value changes
  // when a file comes or goes.
  const hasFile = useStore(upload, ({ file }) => file !== null);

  useLeaveGuard(hasFile, async () => {
    // Read at the moment of leaving, because a save may have begun since the last render.
    const state = upload.getState();
    // A save in progress is not up for discard: the listener gets a notice instead of the
    // question, and the answer is false.
    if (state.step === 'uploaded' && state.isSaving) {
      tell(t('upload.saving'));
      return false;
    }
    return confirmDiscard();
  });
}
