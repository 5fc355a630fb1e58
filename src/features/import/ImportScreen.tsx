import LinkIcon from 'lucide-react-native/icons/link';
import { useState, type ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { useAnimatedReaction, useSharedValue } from 'react-native-reanimated';
import { useAuth } from '@/core/session/AuthProvider';
import { GlassPage, type GlassPageFrame } from '@/features/cards/glass/GlassPage';
import { useTranslation } from '@/locales/useTranslation';
import { usePageParams } from '@/navigation/usePageParams';
import { unseenStyle } from '@/platform/unseen';
import { SegmentedControl } from '@/ui/controls/SegmentedControl';
import { READABLE_CONTENT_MAX_WIDTH } from '@/ui/layout/readableColumn';
import { useTurn } from '@/ui/rendering/useTurn';
import { SignedOutScreen } from '@/ui/signedOut/SignedOutScreen';
import { VisibilityContext } from '@/ui/VisibilityContext';
import type { ImportTabFrame } from './importTabFrame';
import { LinkImport } from './link/LinkImport';
import { useActiveOpmlImport } from './opml/activeOpmlImport';
import { OpmlImportPanel } from './opml/OpmlImportPanel';

/** Imports one podcast or episode by its link, or many podcasts from a file of another app. */
export function ImportScreen() {
  const { t } = useTranslation();
  const { user } = useAuth();
  if (user) return <ImportPage key={user.id} />;
  return (
    <SignedOutScreen
      description={t('import.signInDescription')}
      icon={LinkIcon}
      showBack
      testID="screen-import"
      title={t('import.title')}
      tone="violet"
    />
  );
}

const tabs = ['url', 'opml'] as const;
type ImportTab = (typeof tabs)[number];

function ImportPage() {
  const { t } = useTranslation();
  const { url, tab } = usePageParams();
  const hasOpmlImport = useActiveOpmlImport().data != null;
  // An import that waits or runs shows first, unless the page was opened for a link. Its tab stays when it is done.
  const [hadOpmlImport, setHadOpmlImport] = useState(hasOpmlImport);
  if (hasOpmlImport && !hadOpmlImport) setHadOpmlImport(true);
  const [chosenTab, chooseTab] = useState<ImportTab | null>(null);
  const shownTab = chosenTab ?? (!url && (tab === 'opml' || hadOpmlImport) ? 'opml' : 'url');
  return (
    <GlassPage
      description={t('import.description')}
      dock={
        <SegmentedControl
          accessibilityLabel={t('import.title')}
          onChange={chooseTab}
          options={tabs.map((value) => ({ label: t(`import.tabs.${value}`), value }))}
          value={shownTab}
        />
      }
      maxWidth={READABLE_CONTENT_MAX_WIDTH}
      testID="screen-import"
      title={t('import.title')}
      tone="violet"
    >
      {(frame) => (
        <View style={styles.fill}>
          <ImportTabBody frame={frame} isShown={shownTab === 'url'} testID="import-tab-url">
            {(tabFrame) => <LinkImport frame={tabFrame} />}
          </ImportTabBody>
          <ImportTabBody frame={frame} isShown={shownTab === 'opml'} testID="import-tab-opml">
            {(tabFrame) => <OpmlImportPanel frame={tabFrame} />}
          </ImportTabBody>
        </View>
      )}
    </GlassPage>
  );
}

type ImportTabBodyProps = {
  frame: GlassPageFrame;
  isShown: boolean;
  testID: string;
  children: (frame: ImportTabFrame) => ReactNode;
};

/** Stays mounted while the other tab is shown, and so keeps its input and its place. The page follows the shown tab. */
function ImportTabBody({ frame, isShown, testID, children }: ImportTabBodyProps) {
  // Each tab is drawn in a frame of its own, so that the page opens sooner.
  const isDue = useTurn();
  const scrollY = useSharedValue(0);
  const pageScrollY = frame.scrollY;
  useAnimatedReaction(
    () => scrollY.get(),
    (offset) => {
      if (isShown) pageScrollY.set(offset);
    },
    [isShown, pageScrollY, scrollY],
  );
  return (
    <View
      aria-hidden={!isShown}
      style={[StyleSheet.absoluteFill, !isShown && styles.hidden, unseenStyle(!isShown)]}
      testID={testID}
    >
      <VisibilityContext value={isShown}>{isDue && children({ ...frame, isShown, scrollY })}</VisibilityContext>
    </View>
  );
}

const styles = StyleSheet.create({
  fill: { flex: 1 },
  hidden: { opacity: 0, pointerEvents: 'none' },
});
