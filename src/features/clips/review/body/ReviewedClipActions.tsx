import SendIcon from 'lucide-react-native/icons/send';
import ShareIcon from 'lucide-react-native/icons/share';
import { memo } from 'react';
import { StyleSheet, View } from 'react-native';
import { useTranslation } from '@/locales/useTranslation';
import { AppButton } from '@/ui/Button';
import { spacing } from '@/ui/theme';
import { useAppTheme } from '@/ui/ThemeProvider';
import { ReviewControl } from './ReviewControl';

type ReviewedClipActionsProps = { isReady: boolean; onExport: () => void; onShare: () => void };

export const ReviewedClipActions = memo(function ReviewedClipActions({
  isReady,
  onExport,
  onShare,
}: ReviewedClipActionsProps) {
  const { t } = useTranslation();
  return (
    <View style={styles.actions}>
      <AppButton
        disabled={!isReady}
        icon={ShareIcon}
        iconSize={17}
        label={t('common.share')}
        onPress={onShare}
        testID="clip-review-share"
        variant="secondary"
      />
      <AppButton
        disabled={!isReady}
        icon={SendIcon}
        iconSize={17}
        label={t('clipExport.title')}
        onPress={onExport}
        style={styles.export}
        testID="clip-review-export"
      />
    </View>
  );
});

/** The same without words, for the row of the other controls. */
export function ReviewedClipIcons({ isReady, onExport, onShare }: ReviewedClipActionsProps) {
  const { t } = useTranslation();
  const { colors } = useAppTheme();
  return (
    <>
      <ReviewControl disabled={!isReady} label={t('common.share')} onPress={onShare} testID="clip-review-share">
        <ShareIcon color={colors.foreground} size={21} />
      </ReviewControl>
      <ReviewControl disabled={!isReady} label={t('clipExport.title')} onPress={onExport} testID="clip-review-export">
        <SendIcon color={colors.foreground} size={21} />
      </ReviewControl>
    </>
  );
}

const styles = StyleSheet.create({
  actions: { flexDirection: 'row', gap: spacing.xs },
  export: { flex: 1 },
});
