import { useRouter } from 'expo-router';
import { useEffect } from 'react';
import { CLIP_ATTENTION_URL, subscribeClipAttentionTaps } from './clipNotifications';

/** Opens the library's clips when a notification about them is tapped. */
export function useClipAttentionResponse(): void {
  const router = useRouter();
  useEffect(() => subscribeClipAttentionTaps(() => router.push(CLIP_ATTENTION_URL)), [router]);
}
