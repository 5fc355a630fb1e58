import { useEffect, useState, useSyncExternalStore } from 'react';
import { StyleSheet, View } from 'react-native';
import { useQuery } from '@tanstack/react-query';
import { useIsFocused } from 'expo-router';
import { useAuth } from '@/core/session/AuthProvider';
import { exportAttentionRead } from '@/features/export/exportAttention';
import { getAppState, subscribeAppState } from '@/platform/appState';
import { useDebouncedValue } from '@/ui/rendering/useDebouncedValue';
import { spacing } from '@/ui/theme';
import { AnnouncementBanner } from './AnnouncementBanner';
import { ExportAttentionNotice } from './ExportAttentionNotice';
import { NO_NOTICES, useLastNotices } from './lastNotices';
import { useAnnouncement } from './useAnnouncement';

/**
 * What the listener should know. The notices begin as they last were, because each one that comes or goes moves the page.
 * That waits until the listener refreshes the page, or looks at something else. Only a critical announcement comes at
 * once. Each notice has the gap below it, so that the gap folds away with it.
 */
export function HomeNotices({ isRefreshing }: { isRefreshing: boolean }) {
  const account = useAuth().user?.id ?? null;
  const { dismiss, latest } = useAnnouncement();
  const latestCount = useAttentionCount(account !== null);

  const [last, keepLast] = useLastNotices();
  const [first] = useState(last?.account === account ? last : NO_NOTICES);
  const isAway = useIsAway();
  const mayMove = isAway || isRefreshing;
  const [announcement, setAnnouncement] = useInPlace(
    first.announcement,
    latest,
    mayMove || latest?.tone === 'critical',
  );
  const [attentionCount] = useInPlace(first.attentionCount, latestCount, mayMove || account === null);

  useEffect(() => {
    if (latest === undefined && latestCount === undefined) return;
    keepLast((kept) => {
      const known = kept.account === account ? kept : NO_NOTICES;
      return {
        account,
        announcement: latest === undefined ? known.announcement : latest,
        attentionCount: latestCount ?? known.attentionCount,
      };
    });
  }, [account, keepLast, latest, latestCount]);

  if (!announcement && !attentionCount) return null;
  return (
    <View style={styles.notices}>
      {announcement && (
        <AnnouncementBanner
          announcement={announcement}
          onDismiss={() => {
            dismiss(announcement.id);
            // Not only once the service has answered: the app may end before, or be offline.
            keepLast((kept) => ({ ...kept, announcement: null }));
          }}
          onGone={() => setAnnouncement(null)}
          unfolds={!isAway && !first.announcement}
        />
      )}
      {attentionCount > 0 && (
        <ExportAttentionNotice count={attentionCount} unfolds={!isAway && !first.attentionCount} />
      )}
    </View>
  );
}

/** Undefined until the service has told it. */
function useAttentionCount(isSignedIn: boolean): number | undefined {
  const isFocused = useIsFocused();
  const { data } = useQuery({ ...exportAttentionRead, enabled: isSignedIn, refetchOnWindowFocus: isFocused });
  return isSignedIn ? data && (data.unread ?? 0) : 0;
}

/** The notice that is shown. It follows `latest`, but comes and goes only when it may move the page. */
function useInPlace<Notice>(first: Notice, latest: Notice | undefined, mayMove: boolean) {
  const [shown, setShown] = useState(first);
  const isChange = latest !== undefined && latest !== shown;
  const next = isChange && (mayMove || Boolean(latest) === Boolean(shown)) ? latest : shown;
  if (next !== shown) setShown(next);
  return [next, setShown] as const;
}

/** The next page slides in for a moment. Until then, the listener still sees this one. */
const SLIDE_MS = 500;

function useIsAway(): boolean {
  const isFocused = useIsFocused();
  const wasFocused = useDebouncedValue(isFocused, SLIDE_MS);
  const appState = useSyncExternalStore(subscribeAppState, getAppState);
  return appState === 'background' || (!isFocused && !wasFocused);
}

const styles = StyleSheet.create({ notices: { marginBottom: -spacing.md, marginHorizontal: spacing.md } });
