/** Settings that the first frame needs, before the database has returned them. */
export type StartNote = 'language' | 'theme';

/** Android may close and reopen the screens while the script runs on. The new screens then begin with these. */
const notes = new Map<StartNote, string>();

export const readStartNote = (name: StartNote): string | null => notes.get(name) ?? null;
export const writeStartNote = (name: StartNote, value: string): void => void notes.set(name, value);
