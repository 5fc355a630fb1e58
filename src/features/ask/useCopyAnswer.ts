import { useEffect, useState } from 'react';
import { setStringAsync } from 'expo-clipboard';
import { useToast } from '@/ui/toast/ToastProvider';

const COPIED_MS = 1500;

/** For the copy button of an answer. `isCopied` is true for a moment after each copy. `copy` rejects if it fails. */
export function useCopyAnswer(confirmation: string) {
  const toast = useToast();
  const [isCopied, setCopied] = useState(false);
  useEffect(() => {
    if (!isCopied) return;
    const timer = setTimeout(() => setCopied(false), COPIED_MS);
    return () => clearTimeout(timer);
  }, [isCopied]);

  const copy = async (text: string) => {
    if (text === '') return;
    await setStringAsync(text);
    setCopied(true);
    toast(confirmation);
  };
  return { copy, isCopied };
}
