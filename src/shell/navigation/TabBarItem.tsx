import { createContext, useContext, useId, useState, type ComponentProps, type ReactNode } from 'react';
import {
  Pressable,
  StyleSheet,
  Text,
  View,
  type ColorValue,
  type GestureResponderEvent,
  type PressableProps,
  type StyleProp,
  type ViewStyle,
} from 'react-native';
import Svg, { Defs, LinearGradient, Rect, Stop } from 'react-native-svg';
import type { AppIcon } from '@/ui/icon';
import { typography } from '@/ui/theme';
import { useAppTheme } from '@/ui/ThemeProvider';
import { UserTabIcon } from '@/ui/UserTabIcon';

const PressedContext = createContext(false);

/** While an item is pressed, it has the accent colour, even if its tab is not open. */
function useItemColor(tint: ColorValue) {
  const isPressed = useContext(PressedContext);
  const { colors } = useAppTheme();
  return isPressed ? `${colors.accent}B3` : String(tint);
}

type TabBarButtonProps = PressableProps & {
  href?: string;
  hoverEffect?: unknown;
  pressColor?: unknown;
  pressOpacity?: unknown;
  style?: StyleProp<ViewStyle>;
};

export function TabBarButton({
  children,
  onPress,
  onPressIn,
  onPressOut,
  android_ripple: _ripple,
  href: _href,
  hoverEffect: _hover,
  pressColor: _color,
  pressOpacity: _opacity,
  style,
  ...props
}: TabBarButtonProps) {
  const [isPressed, setPressed] = useState(false);
  return (
    <Pressable
      accessibilityRole="button"
      {...props}
      onPress={(event: GestureResponderEvent) => {
        // Not `isDefaultPrevented()`: in a browser the Enter key's event lacks it.
        if (!event.defaultPrevented) onPress?.(event);
      }}
      onPressIn={(event) => {
        setPressed(true);
        onPressIn?.(event);
      }}
      onPressOut={(event) => {
        setPressed(false);
        onPressOut?.(event);
      }}
      style={[style, styles.item]}
    >
      <PressedContext value={isPressed}>{typeof children === 'function' ? null : children}</PressedContext>
    </Pressable>
  );
}

export function TabBarIcon({ color, icon: Icon, size }: { color: ColorValue; icon: AppIcon; size: number }) {
  return <Icon color={useItemColor(color)} size={size} />;
}

type TabBarUserIconProps = Omit<ComponentProps<typeof UserTabIcon>, 'color'> & { color: ColorValue };

export function TabBarUserIcon({ active, color, size, user }: TabBarUserIconProps) {
  return <UserTabIcon active={active} color={useItemColor(color)} size={size} testID="tab-you-avatar" user={user} />;
}

export function TabBarLabel({ children, color }: { children: ReactNode; color: ColorValue }) {
  return (
    <Text maxFontSizeMultiplier={1.8} numberOfLines={1} style={[styles.label, { color: useItemColor(color) }]}>
      {children}
    </Text>
  );
}

/** Fades out the content that scrolls under the tab bar. */
export function BottomNavigationBackground({ color }: { color: string }) {
  const id = useId();
  return (
    <View style={styles.background}>
      <Svg height="100%" width="100%">
        <Defs>
          <LinearGradient id={id} x1="0" x2="0" y1="0" y2="1">
            <Stop offset="0" stopColor={color} stopOpacity="0" />
            <Stop offset="0.42" stopColor={color} stopOpacity="0.88" />
            <Stop offset="0.72" stopColor={color} stopOpacity="0.98" />
            <Stop offset="1" stopColor={color} stopOpacity="1" />
          </LinearGradient>
        </Defs>
        <Rect fill={`url(#${id})`} height="100%" width="100%" />
      </Svg>
    </View>
  );
}

const styles = StyleSheet.create({
  background: { bottom: 0, left: 0, pointerEvents: 'none', position: 'absolute', right: 0, top: -64 },
  item: { justifyContent: 'center', paddingVertical: 0 }, // leaves room for the label at the largest text size
  label: { flexShrink: 0, fontFamily: typography.medium, fontSize: 13, lineHeight: 18 },
});
