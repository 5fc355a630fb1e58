import { Share } from 'react-native';
import * as Sharing from 'expo-sharing';
export async function shareText(message: string, title?: string) {
  await Share.share({ message, title }, { dialogTitle: title });
}
export async function shareFile(uri: string, options: { mimeType?: string; dialogTitle?: string } = {}) {
  await Sharing.shareAsync(uri, options);
}
export const canShareFiles = () => Sharing.isAvailableAsync();
