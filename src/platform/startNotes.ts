/** Choices that the first frame needs. A phone's database tells them within milliseconds, so nothing is noted here. */
export type StartNote = 'language' | 'theme';

export const readStartNote = (_name: StartNote): string | null => null;
export function writeStartNote(_name: StartNote, _value: string): void {}
