import type { ReactNode } from 'react';
import { View, type GestureResponderEvent, type StyleProp, type ViewStyle } from 'react-native';
import { useRouter } from 'expo-router';
import { useContentNavigation } from '@/navigation/contentNavigation';
import type { AppHref } from '@/navigation/routes';
import { AppPressable, type AppPressableProps } from '@/ui/AppPressable';
import { useSwipeRowAccessibility } from '@/ui/rows/swipeRowAccessibility';
import { useLiftStackScreen } from '@/ui/StackScreenSurface';

type CardPressableProps = Omit<AppPressableProps, 'children'> & {
  children?: ReactNode;
  /** The card's place in its parent. Only with `href`, where `style` is the look of the card itself. */
  containerStyle?: StyleProp<ViewStyle>;
};

export type CardZoomPressableProps = CardPressableProps & { href?: AppHref };

/** The base of every content card. With `href` it opens its item. Without, it is a plain button. */
export function CardZoomPressable({
  href,
  accessibilityActions,
  onAccessibilityAction,
  ...props
}: CardZoomPressableProps) {
  const actions = useSwipeRowAccessibility(accessibilityActions, onAccessibilityAction);
  if (href) return <CardLink {...props} {...actions} href={href} />;
  const { containerStyle: _place, ...pressable } = props;
  return <AppPressable {...pressable} {...actions} />;
}

function CardLink({
  href,
  onPress,
  style,
  containerStyle,
  children,
  ...props
}: CardPressableProps & { href: AppHref }) {
  const router = useRouter();
  const lift = useLiftStackScreen();
  const { returnToContent } = useContentNavigation();

  const open = (event: GestureResponderEvent) => {
    onPress?.(event);
    // The caller has handled the press.
    if (event.defaultPrevented) return;
    if (returnToContent(href)) return;
    lift?.();
    router.push(href);
  };

  return (
    <AppPressable {...props} onPress={open} style={containerStyle}>
      {(state) => (
        <View collapsable={false} style={typeof style === 'function' ? style(state) : style}>
          {children}
        </View>
      )}
    </AppPressable>
  );
}
