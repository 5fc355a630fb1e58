import SendIcon from 'lucide-react-native/icons/send';
import ShareIcon from 'lucide-react-native/icons/share-2';
import { useTranslation } from 'react-i18next';
import { StyleSheet, View } from 'react-native';
import { AppButton } from '@/ui/Button';
import { spacing } from '@/ui/theme';

type ReviewedClipActionsProps = { isReady: boolean; onExport: () => void; onShare: () => void };

export function ReviewedClipActions({ isReady, onExport, onShare }: ReviewedClipActionsProps) {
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
}

const styles = StyleSheet.create({
  actions: { flexDirection: 'row', gap: spacing.xs },
  export: { flex: 1 },
});
