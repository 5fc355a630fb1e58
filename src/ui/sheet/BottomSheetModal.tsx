import { useRef, useState, type ReactNode, type RefObject } from 'react';
import { Platform, StyleSheet, useWindowDimensions, View } from 'react-native';
import { GestureHandlerRootView } from 'react-native-gesture-handler';
import { DialogFocus } from '@/platform/DialogFocus';
import { useEscapeHandler } from '../keyboard/KeyboardShortcutsProvider';
import { useKeyboardHeight } from '../keyboard/useKeyboardHeight';
import { NO_INSETS, useWindowSafeAreaInsets } from '../layout/environment';
import {
  getSheetHeightLimit,
  isWideSheet,
  WIDE_SHEET_MAX_WIDTHS,
  type SheetHeight,
  type WideSheetWidth,
} from '../layout/sheetSize';
import { usePageInFront } from '../pageInFront';
import { SecondPressCover, useJustOpened } from '../tasks/SecondPressCover';
import { primitiveColors } from '../theme';
import { useAppTheme } from '../ThemeProvider';
import { ToastOutlet, useToastPlacement } from '../toast/ToastPlacement';
import { NativeSheet, type NativeSheetHandle, type SheetScroller } from './NativeSheet';
import { SheetContentContexts } from './SheetContentContexts';
import { BottomSheetEdgeContext, BottomSheetSideInsetsContext } from './sheetContext';
import { useBackWhileOpening } from './useBackWhileOpening';
import { useEdgeClaims } from './useEdgeClaims';
import { useSheetBody } from './useSheetBody';
import { useSheetDrag } from './useSheetDrag';
import { useSheetPresentation } from './useSheetPresentation';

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
  const drag = useSheetDrag(scrollableRef);
  // On a phone, a sheet takes no touches until it stands.
  const opened = Platform.OS === 'web' && visible && closes;
  const isJustOpened = useJustOpened(opened);

  const keyboardHeight = useKeyboardHeight();
  const bottomInset = keyboardHeight > 0 ? 0 : windowInsets.bottom;
  const { edge, isClaimed } = useEdgeClaims(bottomSafeArea ? bottomInset : 0);
  const bodyPadding = isClaimed ? 0 : edge.inset;
  const heightLimit = getSheetHeightLimit(maxHeight, window.height, windowInsets.top);
  // The keyboard lifts the sheet. What then reaches above the window would be missing at the sheet's lower edge.
  const shownLimit =
    keyboardHeight > 0
      ? Math.min(heightLimit, window.height - windowInsets.top - windowInsets.bottom - keyboardHeight)
      : heightLimit;
  const { body, contentHeight, forgetBody, measureBody, sideInsets } = useSheetBody({
    fullHeight,
    bottomPadding: bodyPadding,
    windowInsets,
  });

  const askToClose = onBack ?? onClose;
  useEscapeHandler(askToClose, visible);
  const stopListening = useBackWhileOpening(visible && isMounted, closes, askToClose);
  const isInFront = usePageInFront();
  const toastPlacement = useToastPlacement({ enabled: visible && isMounted && isInFront, inline: true });

  return (
    <NativeSheet
      background={background}
      backgroundColor={colors.card}
      dimColor={isDark ? '#000000' : primitiveColors.ink}
      dimOpacity={isDark ? 0.58 : 0.42}
      dismissible={dismissible && !onBack && !isJustOpened}
      // On a phone, a sheet of an inner page stands still under the finger. The library would report even a drag that
      // scrolls a web page as an attempt to dismiss it, and the page would be left.
      draggable={drag.isDraggable && (!onBack || Platform.OS === 'web')}
      footer={
        footer ? (
          <View style={{ backgroundColor: colors.card }}>
            <BottomSheetEdgeContext value={edge}>
              <BottomSheetSideInsetsContext value={sideInsets}>{footer}</BottomSheetSideInsetsContext>
            </BottomSheetEdgeContext>
          </View>
        ) : undefined
      }
      fullHeight={fullHeight}
      maxContentHeight={fullHeight ? undefined : heightLimit}
      maxContentWidth={isWideSheet(window.width) ? WIDE_SHEET_MAX_WIDTHS[wideWidth] : undefined}
      onDidDismiss={() => {
        drag.lock(false);
        forgetBody();
        onDidDismiss();
      }}
      onDidPresent={() => {
        stopListening();
        onOpened?.();
      }}
      onDismissAttempt={askToClose}
      onWillDismiss={onWillDismiss}
      overlay={isMounted ? <ToastOutlet placementId={toastPlacement} /> : undefined}
      ref={sheet}
      scrollableRef={drag.scroller}
      startsPresented={startsPresented}
      testID={testID}
    >
      {isMounted ? (
        <GestureHandlerRootView key={closes} style={fullHeight ? styles.fill : styles.shrink} testID={testID}>
          <View
            collapsable={false}
            {...drag.touchProps}
            onLayout={measureBody}
            ref={body}
            style={[
              fullHeight ? styles.fill : [styles.shrink, { maxHeight: shownLimit }],
              { paddingBottom: bodyPadding },
            ]}
            testID={testID && `${testID}-sheet`}
          >
            <SheetContentContexts
              body={body}
              bottomInset={bottomSafeArea ? 0 : bottomInset}
              contentHeight={contentHeight}
              edge={edge}
              hasBackground={background != null}
              isClosing={!visible}
              lockDrag={drag.lock}
              setScroller={drag.setScroller}
              sideInsets={sideInsets}
            >
              <DialogFocus>{children}</DialogFocus>
            </SheetContentContexts>
            <SecondPressCover opened={opened} />
          </View>
        </GestureHandlerRootView>
      ) : null}
    </NativeSheet>
  );
}

const styles = StyleSheet.create({ fill: { flex: 1 }, shrink: { flexShrink: 1 } });
