import {
  TrueSheet,
  TrueSheetOverlay,
  TrueSheetProvider,
  type SheetDetent,
  type TrueSheetProps,
} from '@lodev09/react-native-true-sheet';
import {
  useImperativeHandle,
  useRef,
  useState,
  type ReactElement,
  type ReactNode,
  type Ref,
  type RefObject,
} from 'react';
import { StyleSheet, useWindowDimensions } from 'react-native';
import { FULL_HEIGHT_SHEET_DETENTS } from '../layout/sheetSize';
import { radii } from '../theme';

export type SheetScroller = NonNullable<TrueSheetProps['scrollableRef']>['current'];

export type NativeSheetHandle = {
  present: () => Promise<void>;
  /** Resolves to false if the sheet was closed before it appeared. No event is sent for that close. */
  dismiss: () => Promise<boolean>;
};

export type NativeSheetProps = {
  ref: Ref<NativeSheetHandle>;
  children: ReactNode;
  fullHeight: boolean;
  startsPresented: boolean;
  dismissible: boolean;
  draggable: boolean;
  maxContentHeight?: number;
  maxContentWidth?: number;
  backgroundColor: string;
  dimColor: string;
  dimOpacity: number;
  background?: ReactNode;
  footer?: ReactElement;
  /** Drawn above the sheet, over the whole window. */
  overlay?: ReactNode;
  scrollableRef: RefObject<SheetScroller>;
  testID?: string;
  onWillDismiss: () => void;
  onDidDismiss: () => void;
  onDidPresent: () => void;
  /** The user tried to close a sheet that may not be dismissed. */
  onDismissAttempt: () => void;
};

/** The layer for sheets in a browser, below their toasts. The root mounts it once. */
export const SheetLayer = TrueSheetProvider;

/** Draws its children above the whole app, with all its sheets. Touches beside them reach what lies below. */
export function AboveSheets({ children }: { children: ReactNode }) {
  return <TrueSheetOverlay pointerEvents="box-none">{children}</TrueSheetOverlay>;
}

/** The phone's bottom sheet. Only this file imports the sheet's library. */
export function NativeSheet({
  ref,
  children,
  fullHeight,
  startsPresented,
  maxContentWidth,
  footer,
  overlay,
  onWillDismiss,
  onDidDismiss,
  onDismissAttempt,
  ...rest
}: NativeSheetProps) {
  const window = useWindowDimensions();
  const sheet = useRef<TrueSheet>(null);
  const dismissals = useRef({ begun: 0, ended: 0 });
  const detent: SheetDetent = fullHeight ? FULL_HEIGHT_SHEET_DETENTS[0]! : 'auto';
  const [detents, setDetents] = useState([detent]);
  if (detents[0] !== detent) setDetents([detent]);

  useImperativeHandle(
    ref,
    () => ({
      present: async () => sheet.current?.present(0),
      dismiss: async () => {
        const before = dismissals.current.begun;
        await sheet.current?.dismiss();
        const { begun, ended } = dismissals.current;
        return begun > before || begun > ended;
      },
    }),
    [],
  );

  return (
    <>
      <TrueSheet
        {...rest}
        accessibilityOptions={accessibilityOptions}
        cornerRadius={radii.lg}
        detents={detents}
        // As with Android's own sheets, a flick is enough.
        dismissThreshold="short"
        footer={footer}
        footerOptions={{ position: 'absolute' }}
        grabber={false}
        initialDetentIndex={startsPresented ? 0 : -1}
        insetAdjustment="never"
        // Without a limit the library sets one of its own on tablets and in landscape.
        maxContentWidth={maxContentWidth ?? window.width}
        onDidDismiss={() => {
          dismissals.current.ended += 1;
          onDidDismiss();
        }}
        onDismissAttempt={() => {
          // In a browser, a refused sheet stays where the finger left it. A new list of detents brings it back.
          setDetents([detent]);
          onDismissAttempt();
        }}
        onWillDismiss={() => {
          dismissals.current.begun += 1;
          onWillDismiss();
        }}
        ref={sheet}
        scrollableOptions={{
          contentInsetAdjustment: footer ? 'footer' : 'never',
          keyboardScrollOffset: window.height < LOW_WINDOW ? 0 : ROOM_BELOW_CARET,
        }}
        style={fullHeight && styles.fill}
      >
        {children}
      </TrueSheet>
      {overlay ? <AboveSheets>{overlay}</AboveSheets> : null}
    </>
  );
}

/** What stays visible between the line that is typed and the keyboard: the field's error, and the button below it. */
const ROOM_BELOW_CARET = 120;
/** Beside the keyboard, such a window has no room for more than the line itself. */
const LOW_WINDOW = 600;

/** Screen readers then begin with the sheet's own heading. The library would announce "Bottom sheet", in English. */
const accessibilityOptions = { paneTitle: '' };

const styles = StyleSheet.create({ fill: { flex: 1 } });
