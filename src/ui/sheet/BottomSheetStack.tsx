import { Keyboard, StyleSheet, useWindowDimensions, View } from 'react-native';
import type { ReactNode } from 'react';
import { NO_INSETS, useWindowSafeAreaInsets } from '../layout/environment';
import { getSheetHeightLimit } from '../layout/sheetSize';
import { AnimatedContentStack } from '../stack/AnimatedContentStack';
import type { ContentStackPage } from '../stack/contentStackPage';
import { spacing } from '../theme';
import {
  BOTTOM_SHEET_HEADER_GAP,
  BottomSheetBackButton,
  BottomSheetCloseButton,
  BottomSheetHeader,
} from './BottomSheetHeader';
import { BottomSheetModal, type BottomSheetModalProps } from './BottomSheetModal';
import { useBottomSheetSideInsets } from './sheetContext';
import { withBottomInset } from './sheetInsets';

export type BottomSheetStackPage = Omit<ContentStackPage, 'header'> & {
  /** A text is cut after two lines. */
  description?: ReactNode;
  headerIcon?: ReactNode;
  /** No gap under the header and no side insets. */
  edgeToEdge?: boolean;
};

type BottomSheetStackProps = Omit<BottomSheetModalProps, 'children' | 'onBack'> & {
  /** Page keys, the last one shown. */
  path: readonly string[];
  renderPage: (key: string) => BottomSheetStackPage;
  /** Called on every page except the first. The caller removes the last key from `path`. */
  onBack?: () => void;
};

/** A bottom sheet of several pages, each with a header of its own, under one close button that stays where it is. */
export function BottomSheetStack({
  path,
  renderPage,
  onBack,
  onClose,
  fullHeight = false,
  maxHeight = '78%',
  bottomSafeArea = true,
  ...modal
}: BottomSheetStackProps) {
  const window = useWindowDimensions();
  const insets = useWindowSafeAreaInsets() ?? NO_INSETS;
  const limit = getSheetHeightLimit(maxHeight, window.height, insets.top + spacing.xs);
  const bottomInset = bottomSafeArea ? insets.bottom : 0;

  const goBack = () => {
    Keyboard.dismiss();
    onBack?.();
  };

  return (
    <BottomSheetModal
      {...modal}
      bottomSafeArea={false}
      fullHeight={fullHeight}
      maxHeight={fullHeight ? undefined : limit}
      onBack={path.length > 1 ? goBack : undefined}
      onClose={onClose}
    >
      <AnimatedContentStack
        contentLimit={fullHeight ? undefined : Math.max(0, limit - 2)}
        fill={fullHeight}
        insetContent
        intrinsicHeight={!fullHeight}
        path={path}
        renderPage={(key) => toStackPage(renderPage(key), bottomInset, key === path[0] ? undefined : goBack)}
        scroll
        testID="sheet-stack"
      >
        <FloatingCloseButton onClose={onClose} />
      </AnimatedContentStack>
    </BottomSheetModal>
  );
}

function toStackPage(page: BottomSheetStackPage, bottomInset: number, onBack?: () => void): ContentStackPage {
  const { description, headerIcon, edgeToEdge = false, ...rest } = page;
  const gap = !edgeToEdge && { paddingTop: BOTTOM_SHEET_HEADER_GAP };
  // A page with a footer, or one that lays itself out, places the inset on its own.
  const ownsBottom = page.scroll !== false && page.footer == null;
  const style = gap ? [page.contentContainerStyle, gap] : page.contentContainerStyle;
  return {
    ...rest,
    contentContainerStyle: ownsBottom ? withBottomInset(style, bottomInset) : style,
    header: (
      <BottomSheetHeader
        description={description}
        leading={onBack ? <PageLeading icon={headerIcon} onBack={onBack} /> : headerIcon}
        title={page.title}
      />
    ),
    insetContent: page.insetContent ?? !edgeToEdge,
  };
}

const PageLeading = ({ icon, onBack }: { icon: ReactNode; onBack: () => void }) => (
  <View style={styles.leading}>
    <BottomSheetBackButton onBack={onBack} />
    {icon}
  </View>
);

function FloatingCloseButton({ onClose }: { onClose: () => void }) {
  const { right } = useBottomSheetSideInsets();
  return (
    <View style={[styles.closeButton, { right: Math.max(0, right) }]}>
      <BottomSheetCloseButton onClose={onClose} />
    </View>
  );
}

const styles = StyleSheet.create({
  // At the height of the close button, also beside several lines of text.
  leading: { alignItems: 'center', alignSelf: 'flex-start', flexDirection: 'row', gap: spacing.xs },
  closeButton: { position: 'absolute', top: spacing.xs, zIndex: 2 },
});
