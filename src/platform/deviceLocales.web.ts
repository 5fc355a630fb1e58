import { useSyncExternalStore } from 'react';

// expo-localization formats two numbers for each language in every call. That takes 20 to 40 ms at the start.
let known: { tags: string; locales: { languageTag: string }[] } | null = null;

export function getDeviceLocales(): { languageTag: string }[] {
  const { languages } = navigator;
  // Some browsers give a new list each time, and a new result would make React render for ever.
  const tags = languages.join();
  if (known?.tags !== tags) known = { tags, locales: languages.map((languageTag) => ({ languageTag })) };
  return known.locales;
}

export const useDeviceLocales = () => useSyncExternalStore(subscribe, getDeviceLocales);

function subscribe(onChange: () => void): () => void {
  addEventListener('languagechange', onChange);
  return () => removeEventListener('languagechange', onChange);
}
