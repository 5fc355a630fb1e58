import { HeaderShownContext } from 'expo-router/react-navigation';
import { useContext, type ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { useNativeHeaderBottom } from '../screenInsets';
import { NAV_CIRCLE_SIZE, useDetailTopNavMetrics } from './detailTopNav';
import { StackBackButton } from './StackBackButton';

type DetailTopNavBarProps = {
  canGoBack?: boolean;
  /** Room after the back button for a compact title that the screen lays over the bar. */
  leadingInset?: number;
  children?: ReactNode;
};

/** The row of round buttons at the top of a detail page. Touches between them reach the page. */
export function DetailTopNavBar({ canGoBack, leadingInset = 0, children }: DetailTopNavBarProps) {
  const { height, inset } = useDetailTopNavMetrics();
  const headerBottom = useNativeHeaderBottom();
  const hasNativeHeader = useContext(HeaderShownContext);
  return (
    <View style={[styles.bar, { height, paddingHorizontal: inset, top: headerBottom - height }]}>
      {hasNativeHeader ? <Spacer width={NAV_CIRCLE_SIZE} /> : <StackBackButton canGoBack={canGoBack} />}
      {leadingInset > 0 && <Spacer width={leadingInset} />}
      {children}
    </View>
  );
}

function Spacer({ width }: { width: number }) {
  return <View style={[styles.spacer, { width }]} />;
}

const styles = StyleSheet.create({
  bar: {
    alignItems: 'center',
    flexDirection: 'row',
    left: 0,
    pointerEvents: 'box-none',
    position: 'absolute',
    right: 0,
    zIndex: 2,
  },
  spacer: { pointerEvents: 'none' },
});
