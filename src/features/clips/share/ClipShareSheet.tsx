import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import LinkIcon from 'lucide-react-native/icons/link';
import { apiClient } from '@/core/client/apiClient';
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
import { useAct } from '@/ui/tasks/useAct';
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
  const [clip] = useState(givenClip);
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
  const { act, running } = useAct<'copyImage' | 'shareImage' | 'shareLink'>();
  const title = clip.summary?.title?.trim() || clip.episodeTitle;
  const qrLink = buildClipQrLink(runtimeConfig.apiUrl, clip);
  const { cardRef, ...image } = useShareImage({ cacheKey: qrLink, fileTitle: `${title}-clip` });
  const { isChanging, setPublic, shareId } = usePublicLink(clip, onSharedChange);

  const start = (action: (typeof running)[number], task: () => Promise<void>) =>
    act(action, task, { title: t('shareCard.failedTitle'), reason: t('shareCard.failed') });
  const shareLink = async () => {
    if (shareId) await shareText({ message: `${title}\n${buildPublicClipLink(runtimeConfig.apiUrl, shareId)}`, title });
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

/** Makes a clip public, or private again. `shareId` changes only once the service has answered. */
function usePublicLink({ id, shared }: Pick<Clip, 'id' | 'shared'>, onChange: () => void) {
  const { t } = useTranslation();
  const { act, running } = useAct();
  const [shareId, setShareId] = useState(shared || null);

  const change = async (isPublic: boolean) => {
    const { data } = await apiClient.PUT('/api/user/clips/{id}/share', {
      params: { path: { id } },
      body: { shared: isPublic },
    });
    if (isPublic && !data) throw new Error('The service gave no link');
    setShareId(isPublic ? (data ?? null) : null);
  };
  const setPublic = (isPublic: boolean) =>
    // Also after a failure: if only the reply was lost, the clip is public now, and its owner must see that.
    act('change', () => change(isPublic).finally(onChange), { title: t('clips.shareFailed') });
  return { isChanging: running.length > 0, setPublic, shareId };
}

const styles = StyleSheet.create({
  content: { paddingBottom: spacing.md, paddingHorizontal: spacing.md },
  page: { gap: spacing.sm },
  panel: { borderRadius: radii.md, borderWidth: StyleSheet.hairlineWidth, gap: spacing.sm, padding: spacing.md },
  preview: { borderRadius: radii.md, borderWidth: StyleSheet.hairlineWidth, overflow: 'hidden' },
});
