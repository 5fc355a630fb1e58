/** The audio element that was loaded last: where the native audio module's browser twin looks for the time. */
export const loadedAudio: { element: HTMLAudioElement | null } = { element: null };
