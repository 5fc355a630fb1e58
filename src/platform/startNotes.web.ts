import type { StartNote } from './startNotes';

/**
 * A browser opens the database after the first frame. So store the settings of that frame where they can be read at
 * once.
 */
export const readStartNote = (name: StartNote): string | null => localStorage.getItem(`start.${name}`);
export const writeStartNote = (name: StartNote, value: string): void => localStorage.setItem(`start.${name}`, value);
