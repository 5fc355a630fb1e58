import { startActivityAsync } from 'expo-intent-launcher';

/** Hands an address to the app that the phone has for it: browser, mail, chat. Rejects if there is none. */
export { openURL as openInOtherApp } from 'expo-linking';

/** Opens settings of the phone or of another app. Rejects if no app knows the action. */
export async function openAndroidSettings(action: string): Promise<void> {
  await startActivityAsync(action).catch((error: { code?: string }) => {
    // A second tap came before the settings covered the button.
    if (error.code !== 'E_ACTIVITY_ALREADY_STARTED') throw error;
  });
}
