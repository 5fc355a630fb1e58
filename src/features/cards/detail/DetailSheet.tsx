import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { BottomSheetScrollView } from '@/ui/sheet/BottomSheetBody';
import { BottomSheetModal, type BottomSheetModalProps } from '@/ui/sheet/BottomSheetModal';
import { BottomSheetScaffold } from '@/ui/sheet/BottomSheetScaffold';
import { spacing } from '@/ui/theme';

type DetailSheetProps = Pick<BottomSheetModalProps, 'onClose' | 'onClosed' | 'wideWidth'> & {
  open: boolean;
  title: string;
  overline?: string;
  description?: string;
  leading?: ReactNode;
  /** Stands still above the scrolling body, such as a search field. */
  header?: ReactNode;
  children?: ReactNode;
};

/** The sheet that detail pages open for a whole description, a choice or a search. */
export function DetailSheet({ open, onClose, onClosed, wideWidth, header, children, ...titles }: DetailSheetProps) {
  return (
    <BottomSheetModal
      maxHeight="90%"
      onClose={onClose}
      onClosed={onClosed}
      testID="detail-sheet"
      visible={open}
      wideWidth={wideWidth}
    >
      <BottomSheetScaffold {...titles} onClose={onClose}>
        {header != null && <View style={styles.header}>{header}</View>}
        <BottomSheetScrollView
          bounces={false}
          contentContainerStyle={styles.body}
          keyboardDismissMode="on-drag"
          keyboardShouldPersistTaps="handled"
          overScrollMode="never"
        >
          {children}
        </BottomSheetScrollView>
      </BottomSheetScaffold>
    </BottomSheetModal>
  );
}

const styles = StyleSheet.create({
  body: { paddingBottom: spacing.md, paddingHorizontal: spacing.md },
  header: { paddingBottom: spacing.xs, paddingHorizontal: spacing.md },
});
