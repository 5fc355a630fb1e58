import { setStringAsync } from 'expo-clipboard';
import { useCallback, useState } from 'react';

/** For a copy button that says when it has copied. If the clipboard refuses, `isCopied` stays as it was. */
export function useCopyText(text: string) {
  const [isCopied, setCopied] = useState(false);
  const copy = useCallback(() => {
    setStringAsync(text).then(
      (isDone) => isDone && setCopied(true),
      () => undefined, // the button still offers to copy
    );
  }, [text]);
  return { copy, isCopied };
}
