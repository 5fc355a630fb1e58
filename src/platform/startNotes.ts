/**
 * Settings that the first frame needs. On a phone the database returns them in milliseconds, so nothing is stored here.
 */
export type StartNote = 'language' | 'theme';

export const readStartNote = (_name: StartNote): string | null => null;
export function writeStartNote(_name: StartNote, _value: string): void {}
