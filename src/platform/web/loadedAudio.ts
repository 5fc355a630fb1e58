/** The audio element that was loaded last. The browser twin of the native audio module reads the time from it. */
export const loadedAudio: { element: HTMLAudioElement | null } = { element: null };
