import { useIsFocused } from 'expo-router';
import { useEffect, type ReactNode } from 'react';
import { Keyboard } from 'react-native';
import { ConfirmDialogProvider } from '@/ui/dialogs/ConfirmDialogProvider';
import { PageInFrontContext } from '@/ui/pageInFront';
import { PageErrorBoundary } from '../start/PageErrorBoundary';

/** Surrounds every page of each navigator. The page's questions end with it, and so does its failure. */
export function PageFrame({ children }: { children: ReactNode }) {
  const isInFront = useIsFocused();
  useEffect(() => {
    // A sheet that closes gives its page the keyboard back. It would then cover the page that has opened instead.
    if (!isInFront) Keyboard.dismiss();
  }, [isInFront]);
  return (
    <PageInFrontContext value={isInFront}>
      <ConfirmDialogProvider>
        <PageErrorBoundary>{children}</PageErrorBoundary>
      </ConfirmDialogProvider>
    </PageInFrontContext>
  );
}
