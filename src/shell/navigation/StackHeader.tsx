import { StyleSheet, View } from 'react-native';
import { SafeAreaFade } from '@/ui/drawing/SafeAreaFade';
import { useDetailTopNavMetrics } from '@/ui/header/detailTopNav';
import { StackBackButton } from '@/ui/header/StackBackButton';
import { useInsetsOrNone } from '@/ui/screenInsets';

type StackHeaderProps = {
  canGoBack: boolean;
  /** The page covers what scrolls under the status bar itself. */
  isOverGlass?: boolean;
};

/** Lies over the page without blocking it: only the back button takes touches. */
export function StackHeader({ canGoBack, isOverGlass = false }: StackHeaderProps) {
  const insets = useInsetsOrNone();
  const { height, inset } = useDetailTopNavMetrics();
  return (
    <View style={[styles.header, { paddingTop: insets.top }]} testID="stack-header">
      {insets.top > 0 && !isOverGlass && <SafeAreaFade height={insets.top} testID="stack-header-fade" />}
      <View
        style={[styles.row, { height, paddingLeft: insets.left + inset, paddingRight: insets.right + inset }]}
        testID="stack-header-row"
      >
        <StackBackButton canGoBack={canGoBack} />
      </View>
    </View>
  );
}

const styles = StyleSheet.create({
  header: { pointerEvents: 'box-none' },
  row: { alignItems: 'center', flexDirection: 'row', pointerEvents: 'box-none' },
});
