/*
 * Shares text through React Native's sheet and files through expo-sharing, which takes a file's
 * address.
 */
import { Share } from 'react-native';
import { isAvailableAsync, shareAsync, type SharingOptions } from 'expo-sharing';

export type FileSharingOptions = Pick<SharingOptions, 'dialogTitle' | 'mimeType' | 'UTI'>;

export async function shareText(message: string, title?: string): Promise<void> {
  // On Android, the heading of the chooser comes from `dialogTitle`, not from the content's
  // `title`.
  await Share.share({ message, title }, { dialogTitle: title });
}

export async function shareFile(uri: string, options: FileSharingOptions = {}): Promise<void> {
  await shareAsync(uri, options);
}

export const canShareFiles = (): Promise<boolean> => isAvailableAsync();
