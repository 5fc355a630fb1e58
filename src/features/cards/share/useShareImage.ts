/*
 * Keeps one picture of a card in a ref, keyed by theme and content, and both exports go through
 * it. Copying or sharing again with the same key reuses the stored file, while a new key replaces
 * it. A failed capture rejects to the caller and leaves the earlier entry in place.
 */
import { useCallback, useEffect, useRef, useState, type RefObject } from 'react';
import type { View } from 'react-native';
import { setImageAsync } from 'expo-clipboard';
import { File } from 'expo-file-system';
import { captureView } from '@/platform/viewShot';
import type { PressedPage } from '@/ui/tasks/useAct';
import { useAppTheme } from '@/ui/ThemeProvider';
import { shareImageFile } from './fileSharing';

const COPIED_MS = 2000;

export type ShareImageState = {
  /** For the card. */
  cardRef: RefObject<View | null>;
  onReadyChange: (ready: boolean) => void;
  ready: boolean;
  copied: boolean;
  copy: () => Promise<void>;
  share: (page: PressedPage) => Promise<void>;
};

type ShareImageOptions = {
  /** Identifies the card's content. A new value takes a new picture. */
  cacheKey: string;
  fileTitle: string;
  /** The picture has been copied, or is about to be shared. */
  onExported?: () => void;
};

const captureCard = (card: RefObject<View | null>) => captureView(card, 'sonivex-share');
const readCapturedBase64 = (uri: string) => new File(uri).base64();

/** Takes a share card's picture, once for each content and theme, and copies or shares it. */
export function useShareImage({ cacheKey, fileTitle, onExported }: ShareImageOptions): ShareImageState {
  const { isDark } = useAppTheme();
  // The theme is part of the key because the card looks different in each. For content "x" the
  // keys are "dark\nx" and "light\nx".
  const captureKey = `${isDark ? 'dark' : 'light'}\n${cacheKey}`;
  const cardRef = useRef<View>(null);
  const latestCapture = useRef<{ key: string; uri: string } | null>(null);
  const [ready, setReady] = useState(false);
  const [copiedKey, setCopiedKey] = useState<string | null>(null);

  useEffect(() => {
    if (copiedKey === null) return;
    // The mark goes out after two seconds; the cleanup stops the timer when another key is copied
    // or the component unmounts.
    const timer = setTimeout(() => setCopiedKey(null), COPIED_MS);
    return () => clearTimeout(timer);
  }, [copiedKey]);

  const capture = async (): Promise<string> => {
    if (latestCapture.current?.key !== captureKey) {
      latestCapture.current = { key: captureKey, uri: await captureCard(cardRef) };
    }
    return latestCapture.current.uri;
  };

  const copy = async () => {
    // A failure in any of these steps skips the callback and the mark, so "copied" means the
    // clipboard call has succeeded.
    await setImageAsync(await readCapturedBase64(await capture()));
    onExported?.();
    setCopiedKey(captureKey);
  };

  const share = async (page: PressedPage) => {
    const uri = await capture();
    // Called before the file is handed over, so the caller is told even when sharing then fails.
    onExported?.();
    await shareImageFile({ title: fileTitle, uri }, page);
  };

  return {
    cardRef,
    onReadyChange: useCallback((isReady: boolean) => setReady(isReady), []),
    ready,
    copied: copiedKey === captureKey,
    copy,
    share,
  };
}
