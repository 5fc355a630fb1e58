import type { ReactNode } from 'react';
import { StyleSheet } from 'react-native';
import { BottomSheetScrollView } from '@/ui/sheet/BottomSheetBody';
import { BottomSheetBackButton } from '@/ui/sheet/BottomSheetHeader';
import { BottomSheetScaffold } from '@/ui/sheet/BottomSheetScaffold';
import { spacing } from '@/ui/theme';

type QueueInnerPageProps = {
  title: string;
  bottomSpace: number;
  onBack: () => void;
  onClose: () => void;
  children: ReactNode;
};

/** Every page of the sheet that lies over the queue. */
export function QueueInnerPage({ title, bottomSpace, onBack, onClose, children }: QueueInnerPageProps) {
  return (
    <BottomSheetScaffold
      leading={<BottomSheetBackButton onBack={onBack} />}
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
