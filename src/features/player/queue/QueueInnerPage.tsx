import type { ReactNode } from 'react';
import { StyleSheet } from 'react-native';
import ArrowLeftIcon from 'lucide-react-native/icons/arrow-left';
import { useTranslation } from '@/locales/useTranslation';
import { BottomSheetScrollView } from '@/ui/sheet/BottomSheetBody';
import { BottomSheetScaffold } from '@/ui/sheet/BottomSheetScaffold';
import { spacing } from '@/ui/theme';
import { QueueIconButton } from './QueueIconButton';

type QueueInnerPageProps = {
  title: string;
  bottomSpace: number;
  onBack: () => void;
  onClose: () => void;
  children: ReactNode;
};

/** Every page of the sheet that lies over the queue. */
export function QueueInnerPage({ title, bottomSpace, onBack, onClose, children }: QueueInnerPageProps) {
  const { t } = useTranslation();
  return (
    <BottomSheetScaffold
      leading={<QueueIconButton icon={ArrowLeftIcon} label={t('common.back')} onPress={onBack} />}
      onClose={onClose}
      style={styles.page}
      title={title}
    >
      <BottomSheetScrollView
        bounces={false}
        contentContainerStyle={[styles.content, { paddingBottom: bottomSpace }]}
        keyboardShouldPersistTaps="handled"
        overScrollMode="never"
      >
        {children}
      </BottomSheetScrollView>
    </BottomSheetScaffold>
  );
}

const styles = StyleSheet.create({
  page: { flex: 1 },
  content: { gap: spacing.md, paddingHorizontal: spacing.md },
});
