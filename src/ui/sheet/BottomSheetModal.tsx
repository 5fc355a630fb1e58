import { useCallback, useMemo, useRef, useState, type ReactNode, type RefObject } from 'react';
import { StyleSheet, useWindowDimensions, View, type LayoutChangeEvent } from 'react-native';
import { GestureHandlerRootView } from 'react-native-gesture-handler';
import { DialogFocus } from '@/platform/DialogFocus';
import { useEscapeHandler } from '../keyboard/KeyboardShortcutsProvider';
import { NO_INSETS, useWindowSafeAreaInsets } from '../layout/environment';
import {
  getNativeSheetSideInsets,
  getSheetHeightLimit,
  isWideSheet,
  WIDE_SHEET_MAX_WIDTHS,
  type SheetHeight,
  type WideSheetWidth,
} from '../layout/sheetSize';
import { primitiveColors } from '../theme';
import { useAppTheme } from '../ThemeProvider';
import { ToastOutlet, useToastPlacement } from '../toast/ToastPlacement';
import { beginsInScrolledContent } from './beginsInScrolledContent';
import { NativeSheet, type NativeSheetHandle, type SheetScroller } from './NativeSheet';
import { SheetContentContexts } from './SheetContentContexts';
import { BottomSheetSideInsetsContext } from './sheetContext';
import { useEdgeClaims } from './useEdgeClaims';
import { useSheetPresentation } from './useSheetPresentation';
import { webBottomSheetNoDragProps } from './webBottomSheetNoDragProps';

const BOTTOM_SHEET_TOP_CLEARANCE = 0;

export type BottomSheetModalProps = {
  visible: boolean;
  /** Mounts the closed sheet already, so that it opens sooner. Only for a sheet that every page has. */
  isPrepared?: boolean;
  /** The user wants the sheet closed; the owner then sets `visible` to false. */
  onClose: () => void;
  /** The sheet is gone, whoever closed it. */
  onClosed?: () => void;
  onOpened?: () => void;
  /** Called for every dismissal instead of `onClose`. A sheet with inner pages uses it to go back. */
  onBack?: () => void;
  dismissible?: boolean;
  fullHeight?: boolean;
  maxHeight?: SheetHeight;
  wideWidth?: WideSheetWidth;
  /** If false, the content adds the bottom inset itself. */
  bottomSafeArea?: boolean;
  footer?: ReactNode;
  background?: ReactNode;
  scrollableRef?: RefObject<SheetScroller>;
  testID?: string;
  children?: ReactNode;
};

/** The app's one bottom sheet. Its usual content is a `BottomSheetScaffold`. Until it first opens, it costs nothing. */
export function BottomSheetModal({ isPrepared = false, ...props }: BottomSheetModalProps) {
  const [isMounted, setMounted] = useState(props.visible || isPrepared);
  if (props.visible && !isMounted) setMounted(true);
  return isMounted && <MountedSheet {...props} />;
}

function MountedSheet({
  visible,
  onClose,
  onClosed,
  onOpened,
  onBack,
  dismissible = true,
  fullHeight = false,
  maxHeight = '78%',
  wideWidth = 'regular',
  bottomSafeArea = true,
  footer,
  background,
  scrollableRef,
  testID,
  children,
}: Omit<BottomSheetModalProps, 'isPrepared'>) {
  const { colors, isDark } = useAppTheme();
  const window = useWindowDimensions();
  const windowInsets = useWindowSafeAreaInsets() ?? NO_INSETS;
  const sheet = useRef<NativeSheetHandle>(null);
  const [startsPresented] = useState(visible);
  const { isMounted, closes, onWillDismiss, onDidDismiss } = useSheetPresentation(sheet, {
    visible,
    onClose,
    onClosed,
  });
  const [isDragLocked, lockDrag] = useState(false);
  const [isScrollingBack, setScrollingBack] = useState(false);
  const [ownScrollable, setOwnScrollable] = useState<RefObject<SheetScroller>>({ current: null });
  const scroller = scrollableRef ?? ownScrollable;
  const setScroller = useCallback((current: SheetScroller) => setOwnScrollable({ current }), []);
  const [frame, setFrame] = useState<{ x: number; width: number } | null>(null);
  const [contentHeight, setContentHeight] = useState<number | null>(null);
  const body = useRef<View>(null);

  const isWide = isWideSheet(window.width);
  const bottomInset = isWide ? 0 : windowInsets.bottom;
  const { edge, isClaimed } = useEdgeClaims(bottomSafeArea ? bottomInset : 0);
  const bodyPadding = isClaimed ? 0 : edge.inset;
  const heightLimit = getSheetHeightLimit(maxHeight, window.height, windowInsets.top);
  const { left, right } = getNativeSheetSideInsets(windowInsets, frame, window.width);
  const sideInsets = useMemo(() => ({ left, right }), [left, right]);

  const askToClose = onBack ?? onClose;
  useEscapeHandler(visible, askToClose);
  const toastPlacement = useToastPlacement({ enabled: visible && isMounted, inline: true });

  const measureBody = ({ nativeEvent: { layout } }: LayoutChangeEvent) => {
    body.current?.measureInWindow((x, _y, width) => {
      setFrame((known) => (known?.x === x && known.width === width ? known : { x, width }));
    });
    if (fullHeight) setContentHeight(Math.max(0, layout.height - BOTTOM_SHEET_TOP_CLEARANCE - bodyPadding));
  };

  const forgetContent = () => {
    lockDrag(false);
    setFrame(null);
    setContentHeight(null);
  };

  return (
    <NativeSheet
      background={background}
      backgroundColor={colors.card}
      dimColor={isDark ? '#000000' : primitiveColors.ink}
      dimOpacity={isDark ? 0.58 : 0.42}
      dismissible={dismissible && !onBack}
      // Scrolling back to the start with one long stroke would otherwise go on and close the sheet.
      draggable={!isDragLocked && !isScrollingBack}
      footer={
        footer ? (
          <View style={{ backgroundColor: colors.card }}>
            <BottomSheetSideInsetsContext value={sideInsets}>{footer}</BottomSheetSideInsetsContext>
          </View>
        ) : undefined
      }
      fullHeight={fullHeight}
      maxContentHeight={fullHeight ? undefined : heightLimit}
      maxContentWidth={isWide ? WIDE_SHEET_MAX_WIDTHS[wideWidth] : undefined}
      onDidDismiss={() => {
        forgetContent();
        onDidDismiss();
      }}
      onDidPresent={() => onOpened?.()}
      onDismissAttempt={askToClose}
      onWillDismiss={onWillDismiss}
      overlay={isMounted ? <ToastOutlet placementId={toastPlacement} /> : undefined}
      ref={sheet}
      scrollableRef={scroller}
      startsPresented={startsPresented}
      testID={testID}
    >
      {isMounted ? (
        <GestureHandlerRootView key={closes} style={fullHeight ? styles.fill : styles.shrink} testID={testID}>
          <View
            collapsable={false}
            onLayout={measureBody}
            onTouchEnd={() => setScrollingBack(false)}
            onTouchStart={(event) => setScrollingBack(beginsInScrolledContent(scroller.current, event))}
            ref={body}
            {...(isScrollingBack && webBottomSheetNoDragProps())}
            style={[
              fullHeight ? styles.fill : [styles.shrink, { maxHeight: heightLimit }],
              { paddingBottom: bodyPadding, paddingTop: BOTTOM_SHEET_TOP_CLEARANCE },
            ]}
            testID={testID && `${testID}-sheet`}
          >
            <SheetContentContexts
              bottomInset={bottomSafeArea ? 0 : bottomInset}
              contentHeight={contentHeight}
              edge={edge}
              hasBackground={background != null}
              lockDrag={lockDrag}
              setScroller={setScroller}
              sideInsets={sideInsets}
            >
              <DialogFocus>{children}</DialogFocus>
            </SheetContentContexts>
          </View>
        </GestureHandlerRootView>
      ) : null}
    </NativeSheet>
  );
}

const styles = StyleSheet.create({ fill: { flex: 1 }, shrink: { flexShrink: 1 } });
