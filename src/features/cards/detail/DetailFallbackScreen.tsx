import { HeaderShownContext } from 'expo-router/react-navigation';
import { useContext, type ReactNode } from 'react';
import { StyleSheet, View, type ViewProps } from 'react-native';
import { DetailTopNavBar } from '@/ui/header/DetailTopNavBar';
import { useDetailTopNavMetrics } from '@/ui/header/detailTopNav';
import { pageLayers } from '@/ui/layers';
import { Screen } from '@/ui/Screen';
import { useInsetsOrNone } from '@/ui/screenInsets';
import { PlaceholderGroup } from '@/ui/skeleton/placeholderParts';
import { spacing } from '@/ui/theme';

/** Between the top bar and the page's content. */
const CONTENT_GAP = spacing.md;

type DetailFallbackProps = {
  /** Without it, the router decides. */
  canGoBack?: boolean;
};

/** A detail page without its record, while it loads or after it failed. Shows its children and a back button. */
export function DetailFallbackScreen({ canGoBack, children }: DetailFallbackProps & { children: ReactNode }) {
  const hasNativeHeader = useContext(HeaderShownContext);
  const { height } = useDetailTopNavMetrics();
  return (
    <View style={styles.page}>
      <DetailFallbackBack canGoBack={canGoBack} />
      <Screen contentContainerStyle={hasNativeHeader ? undefined : { paddingTop: height + CONTENT_GAP }}>
        {children}
      </Screen>
    </View>
  );
}

type DetailPlaceholderProps = Pick<ViewProps, 'children' | 'testID'> & {
  /** Where the page's own header begins below the top bar. */
  top: number;
};

/** The placeholder of a detail page. Each part stands where the page will have it. */
export const DetailPlaceholder = ({ top, ...props }: DetailPlaceholderProps) => (
  <PlaceholderGroup accessible {...props} style={{ marginTop: top - CONTENT_GAP }} />
);

function DetailFallbackBack({ canGoBack }: DetailFallbackProps) {
  const hasNativeHeader = useContext(HeaderShownContext);
  const { left, right } = useInsetsOrNone();
  if (hasNativeHeader) return null;
  return (
    <View style={[styles.overlay, { left, right }]}>
      <DetailTopNavBar canGoBack={canGoBack} />
    </View>
  );
}

const styles = StyleSheet.create({
  overlay: { bottom: 0, pointerEvents: 'box-none', position: 'absolute', top: 0, zIndex: pageLayers.backButton },
  page: { flex: 1 },
});
