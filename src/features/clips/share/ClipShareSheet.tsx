/*
 * Lets the listener share one clip, as a picture with a QR code or as a public link.
 * ClipShareSheet fixes the clip for as long as it is mounted and hands it to SharePage, which runs
 * the presses through `act`. Making the clip public goes from usePublicLink to setClipShared,
 * which sends the change and then updates the held reply for the clip. The page reads its state
 * from the query for that same path, so the request has to succeed before the held record changes.
 */
import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import LinkIcon from 'lucide-react-native/icons/link';
import { api, apiClient } from '@/core/client/apiClient';
import { changeHeld } from '@/core/client/heldReplies';
import { sendOnce } from '@/core/client/lostAnswers';
import type { Clip } from '@/core/client/records/clips';
import { buildPublicClipLink, useShareText } from '@/core/links/shareLinks';
import { runtimeConfig } from '@/core/runtimeConfig';
import { ShareImageActions } from '@/features/cards/share/ShareImageActions';
import { useShareImage } from '@/features/cards/share/useShareImage';
import { useTranslation } from '@/locales/useTranslation';
import { AppButton } from '@/ui/Button';
import { SwitchRow } from '@/ui/controls/SwitchRow';
import { BottomSheetStack } from '@/ui/sheet/BottomSheetStack';
import { useBottomSheetLifecycle } from '@/ui/sheet/useBottomSheetLifecycle';
import { useAct, type PressedPage } from '@/ui/tasks/useAct';
import { radii, spacing } from '@/ui/theme';
import { useAppTheme } from '@/ui/ThemeProvider';
import { buildClipQrLink } from './clipShareBody';
import { ClipShareCard } from './ClipShareCard';

type ClipShareSheetProps = {
  /** Later changes are ignored: the picture must stay as it was taken. */
  clip: Clip;
  onClose: () => void;
  /** The clip may have been made public, or private again. */
  onSharedChange: () => void;
};

/** A clip as a picture, and as a link that anybody can open. Mount it to open it. */
export function ClipShareSheet({ clip: givenClip, onClose, onSharedChange }: ClipShareSheetProps) {
  const { t } = useTranslation();
  // State takes its initial value on the first render only, so a newer `clip` prop changes neither
  // the card nor the link in its code.
  const [clip] = useState(givenClip);
  // The back and close gestures both go to `dismiss`, and the stack's `onClosed` goes to
  // `handleClosed`. The parent's `onClose` is given to this hook and not to the stack.
  const sheet = useBottomSheetLifecycle(onClose);
  return (
    <BottomSheetStack
      maxHeight="92%"
      onBack={sheet.dismiss}
      onClose={sheet.dismiss}
      onClosed={sheet.handleClosed}
      path={['share']}
      renderPage={() => ({
        contentContainerStyle: styles.content,
        title: t('clipShare.title'),
        content: <SharePage clip={clip} onSharedChange={onSharedChange} />,
      })}
      testID="clip-share"
      visible={sheet.visible}
    />
  );
}

function SharePage({ clip, onSharedChange }: Omit<ClipShareSheetProps, 'onClose'>) {
  const { t } = useTranslation();
  const { colors } = useAppTheme();
  const shareText = useShareText();
  // `running` lists the actions under way. The image buttons get the first one that isn't
  // 'shareLink', and the link button looks for its own, so sharing the link doesn't mark an image
  // button as busy.
  const { act, running } = useAct<'copyImage' | 'shareImage' | 'shareLink'>();
  // `||` and not `??`: a title of blanks is trimmed to nothing and must give way to the episode's
  // title.
  const title = clip.summary?.title?.trim() || clip.episodeTitle;
  // One value has two uses: the card draws it as its code, and the image is cached under it.
  const qrLink = buildClipQrLink(runtimeConfig.apiUrl, clip);
  const { cardRef, ...image } = useShareImage({ cacheKey: qrLink, fileTitle: `${title}-clip` });
  const { isChanging, setPublic, shareId } = usePublicLink(clip, onSharedChange);

  // The image actions and the link button share this wrapper, so they report a failure with the
  // same title and reason.
  const start = (action: (typeof running)[number], task: (page: PressedPage) => Promise<void>) =>
    act(action, task, { title: t('shareCard.failedTitle'), reason: t('shareCard.failed') });
  const shareLink = async (page: PressedPage) => {
    // The button is disabled without a link too. This check also narrows `shareId` to a string for
    // the link below.
    if (!shareId) return;
    await shareText({ message: `${title}\n${buildPublicClipLink(runtimeConfig.apiUrl, shareId)}`, title }, page);
  };

  return (
    <View style={styles.page}>
      <View style={[styles.preview, { borderColor: colors.border }]}>
        <ClipShareCard clip={clip} onReadyChange={image.onReadyChange} qrValue={qrLink} ref={cardRef} />
      </View>
      <ShareImageActions
        busyAction={running.find((action) => action !== 'shareLink') ?? null}
        image={image}
        run={start}
      />
      <View style={[styles.panel, { borderColor: colors.border }]}>
        <SwitchRow
          description={t('clipShare.publicLinkDescription')}
          disabled={isChanging}
          onValueChange={setPublic}
          testID="clip-share-public"
          title={t('clipShare.publicLink')}
          value={shareId !== null}
        />
        <AppButton
          disabled={shareId === null || isChanging}
          icon={LinkIcon}
          label={t('shareCard.shareLink')}
          loading={running.includes('shareLink')}
          onPress={() => start('shareLink', shareLink)}
          variant="secondary"
        />
      </View>
    </View>
  );
}

/** Makes a clip public, or private again. `shareId` is what the service last said of the clip. */
function usePublicLink(clip: Clip, onChange: () => void) {
  const { t } = useTranslation();
  const { act, running } = useAct();
  // Until this read has an answer, the clip given to the sheet stands in for it.
  const { data } = api.useQuery('get', '/api/user/clips/{id}', { params: { path: { id: clip.id } } });
  // The whole record is chosen, not the field: once `data` is there, its `shared: null` counts,
  // even if the given clip still has a link.
  const { shared } = data ?? clip;
  // `finally` calls `onChange` after a failure as well, because the service may have made the
  // change before the error. The rejection still reaches `act`.
  const setPublic = (isPublic: boolean) =>
    act('change', () => setClipShared(clip, isPublic).finally(onChange), { title: t('clips.shareFailed') });
  // `||` turns a missing or empty value into null, which SharePage relies on when it compares
  // `shareId` with null.
  return { isChanging: running.length > 0, setPublic, shareId: shared || null };
}

/**
 * Sends the wanted state, checks the answer, and only then changes the held record. An error on
 * the way leaves that record as it was.
 */
async function setClipShared({ id }: Clip, isPublic: boolean): Promise<void> {
  const params = { path: { id } };
  const shareId = await sendOnce(
    async () => (await apiClient.PUT('/api/user/clips/{id}/share', { params, body: { shared: isPublic } })).data,
    async () => {
      // Compares the clip's present state with the wanted one. Public wanted and 'abc' found gives
      // 'abc'; private wanted and nothing found gives null, which is an answer too. Public wanted
      // and nothing found gives undefined: the change isn't there.
      const found = (await apiClient.GET('/api/user/clips/{id}', { params })).data?.shared || null;
      return (found !== null) === isPublic ? found : undefined;
    },
  );
  if (isPublic && !shareId) throw new Error('The service gave no link');
  // A private clip gets null here, whatever the request returned.
  const shared = isPublic ? shareId : null;
  // Records of other clips are returned as the same object, so they stay unchanged.
  changeHeld('/api/user/clips/{id}', (clip) => (clip.id === id ? { ...clip, shared } : clip));
}

const styles = StyleSheet.create({
  content: { paddingBottom: spacing.md, paddingHorizontal: spacing.md },
  page: { gap: spacing.sm },
  panel: { borderRadius: radii.md, borderWidth: StyleSheet.hairlineWidth, gap: spacing.sm, padding: spacing.md },
  preview: { borderRadius: radii.md, borderWidth: StyleSheet.hairlineWidth, overflow: 'hidden' },
});
