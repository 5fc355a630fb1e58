import { HeaderShownContext } from 'expo-router/react-navigation';
import { useContext, type ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { DetailTopNavBar } from '@/ui/header/DetailTopNavBar';
import { useDetailTopNavMetrics } from '@/ui/header/detailTopNav';
import { Screen } from '@/ui/Screen';
import { useInsetsOrNone } from '@/ui/screenInsets';
import { spacing } from '@/ui/theme';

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
      <Screen contentContainerStyle={hasNativeHeader ? undefined : { paddingTop: height + spacing.md }}>
        {children}
      </Screen>
    </View>
  );
}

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
  overlay: { bottom: 0, pointerEvents: 'box-none', position: 'absolute', top: 0, zIndex: 20 },
  page: { flex: 1 },
});
