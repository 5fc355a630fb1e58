import { StyleSheet, View } from 'react-native';
import CheckIcon from 'lucide-react-native/icons/check';
import CopyIcon from 'lucide-react-native/icons/copy';
import ImageIcon from 'lucide-react-native/icons/image';
import { useTranslation } from '@/locales/useTranslation';
import { AppButton } from '@/ui/Button';
import { useActionsStacked } from '@/ui/layout/useActionsStacked';
import type { PressedPage } from '@/ui/tasks/useAct';
import { spacing } from '@/ui/theme';
import type { ShareImageState } from './useShareImage';

type ImageAction = 'copyImage' | 'shareImage';

type ShareImageActionsProps = {
  /** What the sheet is doing; it may have further actions. */
  busyAction: string | null;
  /** As `useShareImage` gives it; the card's reference may be left out. */
  image: Omit<ShareImageState, 'cardRef'>;
  run: (action: ImageAction, work: (page: PressedPage) => Promise<void>) => void;
};

export function ShareImageActions({ busyAction, image, run }: ShareImageActionsProps) {
  const { t } = useTranslation();
  const isStacked = useActionsStacked({ inSheet: true });
  const labelLines = isStacked ? undefined : 1;
  return (
    <View style={isStacked ? styles.stack : styles.row}>
      <AppButton
        disabled={!image.ready || busyAction === 'shareImage'}
        icon={image.copied ? CheckIcon : CopyIcon}
        label={t(image.copied ? 'shareCard.imageCopied' : 'shareCard.copyImage')}
        labelLines={labelLines}
        loading={busyAction === 'copyImage'}
        onPress={() => run('copyImage', image.copy)}
        style={!isStacked && styles.button}
        variant="secondary"
      />
      <AppButton
        disabled={!image.ready || busyAction === 'copyImage'}
        icon={ImageIcon}
        label={t('shareCard.shareImage')}
        labelLines={labelLines}
        loading={busyAction === 'shareImage'}
        onPress={() => run('shareImage', image.share)}
        style={!isStacked && styles.button}
        variant="secondary"
      />
    </View>
  );
}

const styles = StyleSheet.create({
  button: { flex: 1 },
  row: { flexDirection: 'row', gap: spacing.sm },
  stack: { gap: spacing.xs },
});
