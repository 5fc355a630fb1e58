import { createScope, type Scope } from '@/core/scope';

/**
 * Something on its way into the player. It is over as soon as something newer was chosen. Whoever looks up what to play
 * takes one before the first `await`, waits with `choice.wait`, and hands it down: without it nothing can be loaded.
 */
export type PlayerChoice = Scope & {
  /** False if the listener has paused meanwhile, and not played again. Then the item is loaded and stays silent. */
  wantsSound: () => boolean;
};

/** The player waits no longer than this for one answer of the service. */
export const ANSWER_LIMIT_MS = 20_000;

/** The last choice plays, and what the app loads by itself never beats the listener. */
export function createChoices() {
  let ofListener = open();
  let ofApp = open();

  return {
    /** The listener has chosen. Ends everything that was on its way. */
    beginChoice(): PlayerChoice {
      ofListener.end();
      ofApp.end();
      return (ofListener = open());
    },
    /** The app loads something by itself. Ends only what it was loading before. */
    beginFollowUp(): PlayerChoice {
      ofApp.end();
      return (ofApp = open());
    },
    /** To be called when `choice` is loaded: the app may still be looking for something that belongs to the item before. */
    settle(choice: PlayerChoice): void {
      if (choice !== ofApp) ofApp.end();
    },
    /** The listener has paused or played. What is on its way follows. */
    setSound(isWanted: boolean): void {
      ofListener.setSound(isWanted);
      ofApp.setSound(isWanted);
    },
  };
}

function open() {
  let wantsSound = true;
  return {
    ...createScope('Playback selection changed'),
    wantsSound: () => wantsSound,
    setSound: (isWanted: boolean) => void (wantsSound = isWanted),
  };
}
