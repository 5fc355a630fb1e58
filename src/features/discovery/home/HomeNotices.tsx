import { useEffect, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { useQuery } from '@tanstack/react-query';
import { useIsFocused } from 'expo-router';
import { useAuth } from '@/core/session/AuthProvider';
import { exportAttentionRead } from '@/features/export/exportAttention';
import { spacing } from '@/ui/theme';
import { AnnouncementBanner } from './AnnouncementBanner';
import { ExportAttentionNotice } from './ExportAttentionNotice';
import { useAnnouncement } from './useAnnouncement';
import type { PageTouches } from './usePageTouches';

/**
 * What the listener should know. The notices push the page down, so they appear together, and never under a finger.
 * Each has the gap below it, so that the gap folds away with it.
 */
export function HomeNotices({ touches }: { touches: PageTouches }) {
  const isSignedIn = useAuth().user !== null;
  const { announcement, dismiss, isKnown, store } = useAnnouncement();
  const exports = useQuery({ ...exportAttentionRead, enabled: isSignedIn, refetchOnWindowFocus: useIsFocused() });
  const attentionCount = (isSignedIn && exports.data?.unread) || 0;
  const areAllKnown = isKnown && !(isSignedIn && exports.isPending);
  const [isTime, setTime] = useState(false);
  const isWaiting = areAllKnown && !isTime && (announcement !== null || attentionCount > 0);
  useEffect(() => (isWaiting ? touches.whenNoFinger(() => setTime(true)) : undefined), [isWaiting, touches]);
  if (!isTime) return null;
  return (
    <View style={styles.notices}>
      {announcement && (
        <AnnouncementBanner announcement={announcement} key={announcement.id} onDismiss={store} onDismissed={dismiss} />
      )}
      {attentionCount > 0 && <ExportAttentionNotice count={attentionCount} />}
    </View>
  );
}

const styles = StyleSheet.create({ notices: { marginBottom: -spacing.md, marginHorizontal: spacing.md } });
