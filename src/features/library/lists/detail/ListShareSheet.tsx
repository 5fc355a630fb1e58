import { StyleSheet, View } from 'react-native';
import { setStringAsync } from 'expo-clipboard';
import CopyIcon from 'lucide-react-native/icons/copy';
import ShareIcon from 'lucide-react-native/icons/share';
import type { UserList } from '@/core/client/records/lists';
import { buildListShareUrl, useShareText } from '@/core/links/shareLinks';
import { runtimeConfig } from '@/core/runtimeConfig';
import { invalidateList } from '@/features/lists/invalidateLists';
import { setListShared } from '@/features/lists/listActions';
import { useTranslation } from '@/locales/useTranslation';
import { AppText } from '@/ui/AppText';
import { AppButton } from '@/ui/Button';
import { SwitchRow } from '@/ui/controls/SwitchRow';
import { useActionsStacked } from '@/ui/layout/useActionsStacked';
import { BottomSheetScrollView } from '@/ui/sheet/BottomSheetBody';
import { BottomSheetModal } from '@/ui/sheet/BottomSheetModal';
import { BottomSheetScaffold } from '@/ui/sheet/BottomSheetScaffold';
import { useBottomSheetLifecycle } from '@/ui/sheet/useBottomSheetLifecycle';
import { useAct, type PressedPage } from '@/ui/tasks/useAct';
import { radii, spacing } from '@/ui/theme';
import { useAppTheme } from '@/ui/ThemeProvider';
import { useCopiedToast } from '@/ui/toast/ToastProvider';

/** Turns the public link of a list on and off, and shares it. Mount it to open it. */
export function ListShareSheet({ list, onClose }: { list: UserList; onClose: () => void }) {
  const { t } = useTranslation();
  const { visible, dismiss, handleClosed } = useBottomSheetLifecycle(onClose);
  const { changeSharing, isChanging, link } = useSharing(list);
  const { act } = useAct();
  const shareText = useShareText();
  const tellCopied = useCopiedToast();

  const copyLink = async () => {
    await setStringAsync(link!);
    tellCopied(t('lists.share.linkCopied'));
  };
  const shareLink = (page: PressedPage) =>
    shareText({ message: `${list.Name}\n${link}`, title: `${list.Name} - Sonivex` }, page);
  const isLinkOff = link === null || isChanging;
  const isStacked = useActionsStacked({ inSheet: true });
  return (
    <BottomSheetModal onClose={dismiss} onClosed={handleClosed} testID="list-share-sheet" visible={visible}>
      <BottomSheetScaffold onClose={dismiss} title={t('lists.share.title')}>
        <BottomSheetScrollView contentContainerStyle={styles.body}>
          <PublicLink isChanging={isChanging} link={link} onChange={changeSharing} />
          <View style={isStacked ? styles.stack : styles.row}>
            <AppButton
              disabled={isLinkOff}
              icon={CopyIcon}
              label={t('lists.share.copyLink')}
              onPress={() => act('copy', copyLink)}
              style={!isStacked && styles.half}
              variant="secondary"
            />
            <AppButton
              disabled={isLinkOff}
              icon={ShareIcon}
              label={t('shareCard.shareLink')}
              onPress={() => act('share', shareLink)}
              style={!isStacked && styles.half}
            />
          </View>
        </BottomSheetScrollView>
      </BottomSheetScaffold>
    </BottomSheetModal>
  );
}

function useSharing(list: UserList) {
  const { t } = useTranslation();
  const { act, running } = useAct();
  const change = (isShared: boolean) => setListShared(list, isShared).finally(() => void invalidateList());
  return {
    changeSharing: (isShared: boolean) => act('change', () => change(isShared), { title: t('lists.shareFailed') }),
    isChanging: running.length > 0,
    link: list.Shared && buildListShareUrl(runtimeConfig.apiUrl, list.Shared),
  };
}

type PublicLinkProps = { link: string | null; isChanging: boolean; onChange: (isShared: boolean) => void };

function PublicLink({ link, isChanging, onChange }: PublicLinkProps) {
  const { t } = useTranslation();
  const { colors } = useAppTheme();
  return (
    <View style={[styles.card, { backgroundColor: colors.cardSecondary }]}>
      <SwitchRow
        description={t('lists.share.publicLinkDescription')}
        disabled={isChanging}
        onValueChange={onChange}
        title={t('lists.share.publicLink')}
        value={link !== null}
      />
      <AppText color="muted" numberOfLines={2} selectable={link !== null} variant="caption">
        {link ?? t('lists.share.linkUnavailable')}
      </AppText>
    </View>
  );
}

const styles = StyleSheet.create({
  body: { gap: spacing.md, padding: spacing.md },
  card: { borderRadius: radii.md, gap: spacing.sm, padding: spacing.md },
  row: { flexDirection: 'row', gap: spacing.xs },
  stack: { gap: spacing.xs },
  half: { flex: 1 },
});
