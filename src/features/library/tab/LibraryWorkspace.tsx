import { useEffect, useLayoutEffect, useRef, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { BlurTargetView } from 'expo-blur';
import { useDerivedValue, useSharedValue } from 'react-native-reanimated';
import { useTranslation } from '@/locales/useTranslation';
import { closeOpenSwipeableRow } from '@/ui/rows/openSwipeableRow';
import { useInsetsOrNone } from '@/ui/screenInsets';
import { spacing } from '@/ui/theme';
import { useAppTheme } from '@/ui/ThemeProvider';
import { UnderlinedTabs } from '@/ui/toolbar/UnderlinedTabs';
import { LibraryKindToolbar } from '../LibraryKindToolbar';
import { LIBRARY_KINDS, type LibraryKind } from '../librarySession';
import { ESTIMATED_NAVIGATION_HEIGHT, ESTIMATED_SHORTCUTS_HEIGHT, getLibraryHeaderGeometry } from './headerGeometry';
import { LibraryHeader } from './LibraryHeader';
import { LibraryPanel } from './LibraryPanel';
import { LibraryShortcuts } from './LibraryShortcuts';
import { LibraryWashBleed } from './LibraryWash';
import { OpmlImportNotice } from './OpmlImportNotice';

/** Four lists under one header. A kind is drawn when it is first looked at, and stays. Links may request one. */
export function LibraryWorkspace({ requestedKind }: { requestedKind: LibraryKind | null }) {
  const { colors } = useAppTheme();
  const blurTarget = useRef<View>(null);
  const [kind, setKind] = useState<LibraryKind>(requestedKind ?? 'episodes');
  const [seenKinds, setSeenKinds] = useState<readonly LibraryKind[]>([kind]);
  const [lastRequest, setLastRequest] = useState(requestedKind);
  if (requestedKind !== lastRequest) {
    setLastRequest(requestedKind);
    if (requestedKind) setKind(requestedKind);
  }
  if (!seenKinds.includes(kind)) setSeenKinds([...seenKinds, kind]);
  useEffect(() => closeOpenSwipeableRow, [kind]);

  const [headerHeight, setHeaderHeight] = useState(useEstimatedHeaderHeight());
  const { offsets, progress } = useHeaderProgress(kind);
  return (
    <View style={[styles.fill, { backgroundColor: colors.background }]} testID="screen-library">
      <BlurTargetView ref={blurTarget} style={[styles.fill, { backgroundColor: colors.background }]}>
        <LibraryWashBleed headerHeight={headerHeight} progress={progress} />
        {seenKinds.map((seen) => (
          <LibraryPanel
            isShown={seen === kind}
            key={seen}
            kind={seen}
            scrollY={offsets[seen]}
            headerHeight={headerHeight}
          />
        ))}
      </BlurTargetView>
      <LibraryHeader
        blurTarget={blurTarget}
        onHeightChange={setHeaderHeight}
        progress={progress}
        shortcuts={
          <View style={styles.shortcuts}>
            <OpmlImportNotice />
            <LibraryShortcuts />
          </View>
        }
        tabs={<LibraryKindTabs onChange={setKind} value={kind} />}
        toolbar={<LibraryKindToolbar key={kind} kind={kind} />}
      />
    </View>
  );
}

function useEstimatedHeaderHeight(): number {
  const { top } = useInsetsOrNone();
  return getLibraryHeaderGeometry({
    topInset: top,
    shortcuts: ESTIMATED_SHORTCUTS_HEIGHT,
    navigation: ESTIMATED_NAVIGATION_HEIGHT,
  }).height;
}

/** The header folds with the list in sight; another one that still moves doesn't touch it. */
function useHeaderProgress(kind: LibraryKind) {
  const offsets = {
    episodes: useSharedValue(0),
    podcasts: useSharedValue(0),
    clips: useSharedValue(0),
    lists: useSharedValue(0),
  };
  const shownKind = useSharedValue(kind);
  useLayoutEffect(() => shownKind.set(kind), [kind, shownKind]);
  const progress = useDerivedValue(() => offsets[shownKind.get()].get());
  return { offsets, progress };
}

type LibraryKindTabsProps = { value: LibraryKind; onChange: (kind: LibraryKind) => void };

function LibraryKindTabs(props: LibraryKindTabsProps) {
  const { t } = useTranslation();
  const tabs = LIBRARY_KINDS.map((value) => ({ label: t(`library.${value}`), value }));
  return <UnderlinedTabs {...props} tabs={tabs} testID="library-kind" />;
}

const styles = StyleSheet.create({ fill: { flex: 1 }, shortcuts: { gap: spacing.sm } });
