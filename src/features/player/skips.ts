/** How far a button, a key and a screen reader's gesture move. The audio library's patch gives the lock screen the same. */
export const skips = {
  back: { label: 'player.back15', seconds: 15, step: -15 },
  forward: { label: 'player.forward30', seconds: 30, step: 30 },
} as const;
