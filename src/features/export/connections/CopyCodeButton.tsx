/*
 * Puts a pairing code on the clipboard and confirms it with a toast and a changed icon and label.
 * It remembers which code was copied, not just that one was.
 */
import { setStringAsync } from 'expo-clipboard';
import CheckIcon from 'lucide-react-native/icons/check';
import CopyIcon from 'lucide-react-native/icons/copy';
import { useState } from 'react';
import { noteFailure } from '@/core/noteFailure';
import { useTranslation } from '@/locales/useTranslation';
import { AppButton, type AppButtonSize } from '@/ui/Button';
import { useToast } from '@/ui/toast/ToastProvider';

/** Copies the one-time code that pairs a vault of Obsidian. */
export function CopyCodeButton({ code, size }: { code: string; size?: AppButtonSize }) {
  const { t } = useTranslation();
  const toast = useToast();
  const [copiedCode, setCopiedCode] = useState<string | null>(null);
  // Compared by value, so a new code turns the button back to its copy state without a reset.
  const isCopied = copiedCode === code;

  const copy = async () => {
    // Awaited first, so that a failed copy shows neither the tick nor the toast; the error goes to
    // `noteFailure` instead.
    await setStringAsync(code);
    setCopiedCode(code);
    toast(t('connections.obsidianCodeCopied'));
  };
  return (
    <AppButton
      icon={isCopied ? CheckIcon : CopyIcon}
      labelLines={1}
      label={t(isCopied ? 'connections.obsidianCodeCopied' : 'connections.obsidianCopyCode')}
      onPress={() => void copy().catch((error) => noteFailure('copy the pairing code', error))}
      size={size}
      variant="secondary"
    />
  );
}
