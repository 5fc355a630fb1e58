import { useEffect, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { useSettings } from '@/core/settings/SettingsProvider';
import { spacing } from '@/ui/theme';
import { AnnouncementBanner } from './AnnouncementBanner';
import { ExportAttentionNotice } from './ExportAttentionNotice';

/** The cards of the sections usually come later than this after the settings. */
const OPENING_MS = 400;

/** What the listener should know. Each notice has the gap below it, so that the gap folds away with it. */
export function HomeNotices() {
  // While the page is still being put together, a notice takes its place at once. Later, it unfolds.
  const unfolds = !useIsOpening();
  return (
    <View style={styles.notices}>
      <AnnouncementBanner unfolds={unfolds} />
      <ExportAttentionNotice unfolds={unfolds} />
    </View>
  );
}

function useIsOpening(): boolean {
  const { loading } = useSettings();
  const [isOpening, setOpening] = useState(true);
  useEffect(() => {
    if (loading) return;
    const timer = setTimeout(() => setOpening(false), OPENING_MS);
    return () => clearTimeout(timer);
  }, [loading]);
  return isOpening;
}

const styles = StyleSheet.create({ notices: { marginBottom: -spacing.md, marginHorizontal: spacing.md } });
