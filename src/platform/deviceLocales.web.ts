import { useSyncExternalStore } from 'react';

// expo-localization formats two numbers for each language at every call, which costs the start 20 to 40 ms.
let known: { languages: readonly string[]; locales: { languageTag: string }[] } | null = null;

export function getDeviceLocales(): { languageTag: string }[] {
  const { languages } = navigator;
  if (known?.languages !== languages) known = { languages, locales: languages.map((languageTag) => ({ languageTag })) };
  return known.locales;
}

export const useDeviceLocales = () => useSyncExternalStore(subscribe, getDeviceLocales);

function subscribe(onChange: () => void): () => void {
  addEventListener('languagechange', onChange);
  return () => removeEventListener('languagechange', onChange);
}
