import { setTimeout } from 'node:timers/promises';

/**
 * The intent of the app's activity, and what the libraries know of its link. By the rules of `AppActivity.kt` in this
 * project, React Native's `IntentModule.kt` and `ExpoLinkingModule.kt`.
 */
export class Activity {
  #intentLink: string | null = null;
  #linkingLink: string | null = null;
  #whenInFront: Promise<unknown> = Promise.resolve();

  readonly turbo = {
    IntentAndroid: {
      getInitialURL: async () => {
        await this.#whenInFront;
        return this.#intentLink;
      },
    },
  };
  readonly expo = {
    ExpoLinking: {
      getLinkingURL: () => this.#linkingLink,
      clearInitialURL: () => void (this.#linkingLink = null),
    },
  };

  /** A link is tapped: it starts the activity, or reaches the one that is there. */
  receive(link: string): void {
    this.#intentLink = this.#linkingLink = link;
  }
  /**
   * Android had closed the screens, perhaps with the whole process, and opens them again with the intent that once began
   * the task. `AppActivity` forgets that one. A script that still runs knows the new link only a moment later.
   */
  restore(link?: string): void {
    this.#intentLink = null;
    this.#whenInFront = setTimeout(300).then(() => link && this.receive(link));
  }
}
