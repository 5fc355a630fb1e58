import { StyleSheet, type ViewStyle } from 'react-native';
import Animated, { useAnimatedStyle, type SharedValue } from 'react-native-reanimated';
import { AppPressable } from '../AppPressable';
import { AppText } from '../AppText';
import { growth } from '../textSize';
import { radii, typography } from '../theme';
import { useAppTheme } from '../ThemeProvider';
import { ACTION_WIDTH } from './swipeGeometry';
import type { SwipeRowAction } from './useSwipeActions';

type SwipeActionPanelProps = {
  action: SwipeRowAction;
  side: 'leading' | 'trailing';
  translateX: SharedValue<number>;
  /** From 0 to 1. At 1 the icon and its label move along with the row. */
  armed: SharedValue<number>;
  onPress: () => void;
  testID?: string;
};

/** Fills the gap that the moved row leaves. Screen readers use the row's own actions in its place. */
export function SwipeActionPanel({ action, side, translateX, armed, onPress, testID }: SwipeActionPanelProps) {
  const { colors } = useAppTheme();
  const direction = side === 'leading' ? 1 : -1;
  const isDanger = action.tone === 'danger';
  const content = isDanger ? colors.onActionDanger : colors.foreground;
  const edge: ViewStyle = side === 'leading' ? { left: 0 } : { right: 0 };
  const Icon = action.icon;

  const gap = useAnimatedStyle(() => ({ width: Math.max(direction * translateX.get(), 0) }));
  const travel = useAnimatedStyle(() => {
    const beyond = Math.max(direction * translateX.get() - ACTION_WIDTH, 0);
    return { transform: [{ translateX: direction * armed.get() * beyond }] };
  });

  return (
    <Animated.View
      aria-hidden
      style={[styles.panel, edge, { backgroundColor: isDanger ? colors.actionDanger : colors.actionNeutral }, gap]}
      testID={testID}
    >
      <AppPressable accessible={false} tabIndex={-1} onPress={onPress} style={StyleSheet.absoluteFill}>
        <Animated.View style={[styles.block, edge, travel]}>
          <Icon color={content} size={20} />
          <AppText
            fits={2}
            maxFontSizeMultiplier={growth.little}
            style={[styles.label, { color: content }]}
            variant="caption"
          >
            {action.label}
          </AppText>
        </Animated.View>
      </AppPressable>
    </Animated.View>
  );
}

const styles = StyleSheet.create({
  panel: { borderRadius: radii.sm, bottom: 0, overflow: 'hidden', position: 'absolute', top: 0 },
  block: {
    alignItems: 'center',
    bottom: 0,
    gap: 4,
    justifyContent: 'center',
    paddingHorizontal: 4,
    position: 'absolute',
    top: 0,
    width: ACTION_WIDTH,
  },
  label: { fontFamily: typography.medium, textAlign: 'center' },
});
