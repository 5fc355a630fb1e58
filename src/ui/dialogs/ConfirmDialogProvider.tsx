import { createContext, useCallback, useContext, useEffect, useRef, useState, type ReactNode } from 'react';
import { Keyboard, StyleSheet, View } from 'react-native';
import { useAccountScope } from '@/core/session/useAccountScope';
import { usePageInFront } from '../pageInFront';
import { type ConfirmDialogOptions, DialogWindow } from './DialogWindow';

type AlertDialogOptions = ConfirmDialogOptions & { onClose?: () => void };

type Confirm = (options: ConfirmDialogOptions) => Promise<boolean>;
type Alert = (options: AlertDialogOptions) => void;
type DialogRequest = { options: ConfirmDialogOptions; resolve: (result: boolean) => void };

const ConfirmContext = createContext<Confirm | null>(null);
const AlertContext = createContext<Alert | null>(null);

/**
 * Shows the questions of the components below it. Its open question is answered "no" when it unmounts, when another
 * page covers its own, and when the account that was asked is left. What is asked or told for that account afterwards isn't
 * shown. Notices belong to the outermost provider, so they stay when their screen goes.
 */
export function ConfirmDialogProvider({ children }: { children: ReactNode }) {
  const { request, confirm, close } = useDialogRequest();
  const outerAlert = useContext(AlertContext);
  const ownAlert = useCallback<Alert>(
    ({ onClose, ...options }) => {
      void confirm({ ...options, notice: true }).then(() => onClose?.());
    },
    [confirm],
  );
  return (
    <ConfirmContext value={confirm}>
      <AlertContext value={outerAlert ?? ownAlert}>
        <View style={styles.root}>
          {children}
          {request && <DialogWindow close={close} options={request.options} />}
        </View>
      </AlertContext>
    </ConfirmContext>
  );
}

function useDialogRequest() {
  const [request, setRequest] = useState<DialogRequest | null>(null);
  // A ref, because a second question may come before the next render. It then answers the first one with "no".
  const open = useRef<DialogRequest | null>(null);
  const isMounted = useRef(true);
  const account = useAccountScope();

  const close = useCallback((result: boolean) => {
    const closed = open.current;
    open.current = null;
    setRequest(null);
    closed?.resolve(result);
  }, []);

  const confirm = useCallback<Confirm>(
    (options) => {
      // After unmounting, nobody could see the question.
      if (!isMounted.current || account.isOver()) return Promise.resolve(false);
      open.current?.resolve(false);
      Keyboard.dismiss();
      return new Promise((resolve) => {
        open.current = { options, resolve };
        setRequest(open.current);
      });
    },
    [account],
  );

  // The answer would act on a page that the listener no longer sees.
  const isInFront = usePageInFront();
  useEffect(() => (isInFront ? () => close(false) : undefined), [close, isInFront]);

  useEffect(() => {
    isMounted.current = true;
    return () => {
      isMounted.current = false;
      close(false);
    };
  }, [account, close]);

  return { request, confirm, close };
}

export function useConfirmDialog(): Confirm {
  const confirm = useContext(ConfirmContext);
  if (!confirm) throw new Error('useConfirmDialog must be used inside ConfirmDialogProvider');
  return confirm;
}

export function useAlertDialog(): Alert {
  const alert = useContext(AlertContext);
  if (!alert) throw new Error('useAlertDialog must be used inside ConfirmDialogProvider');
  return alert;
}

const styles = StyleSheet.create({ root: { flex: 1 } });
