import type { ParseKeys } from 'i18next';

/** The key combinations of one shortcut. Each is a list of keys held together, named as they are printed. */
export type KeyCombinations = readonly (readonly string[])[];

export const SHORTCUT_SECTIONS: readonly {
  title: ParseKeys;
  rows: readonly { title: ParseKeys; keys: KeyCombinations }[];
}[] = [
  {
    title: 'keyboard.sections.playback',
    rows: [
      { title: 'keyboard.playPause', keys: [['K']] },
      { title: 'player.back15', keys: [['J']] },
      { title: 'player.forward30', keys: [['L']] },
      { title: 'keyboard.slower', keys: [['Shift', ',']] },
      { title: 'keyboard.faster', keys: [['Shift', '.']] },
      { title: 'keyboard.createClip', keys: [['Shift', 'C']] },
    ],
  },
  {
    title: 'keyboard.sections.transcript',
    rows: [
      { title: 'keyboard.followPlayback', keys: [['S']] },
      { title: 'keyboard.scrollTranscript', keys: [['↑'], ['↓']] },
      { title: 'keyboard.pageTranscript', keys: [['Page Up'], ['Page Down']] },
    ],
  },
  {
    title: 'keyboard.sections.general',
    rows: [
      { title: 'keyboard.close', keys: [['Esc']] },
      { title: 'keyboard.showHelp', keys: [['Shift', '?']] },
    ],
  },
];
