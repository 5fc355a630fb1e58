import { withLayoutContext } from 'expo-router';
import { createNativeStackNavigator } from 'expo-router/native-stack';
import { useEffect, useRef, type ComponentProps } from 'react';

const HostStack = withLayoutContext(createNativeStackNavigator().Navigator);

type StackProps = ComponentProps<typeof HostStack>;
type StackLayout = NonNullable<StackProps['layout']>;
type StackParts = Pick<Parameters<StackLayout>[0], 'state' | 'navigation'>;
type Emit = (event: { type: string; target: string; data: { closing: boolean } }) => void;

/**
 * The browser's stack has no transitions and sends no events for them. The app waits for these events, so they are sent
 * here.
 */
function Transitions({ state, navigation }: StackParts) {
  const focused = state.routes[state.index]!.key;
  const shown = useRef(focused);
  useEffect(() => {
    const left = shown.current;
    if (left === focused) return;
    shown.current = focused;
    const tell = (type: string, target: string) => {
      const isThere = state.routes.some(({ key }) => key === target);
      if (isThere) (navigation.emit as unknown as Emit)({ type, target, data: { closing: target === left } });
    };
    // A screen that mounts in this commit adds its listeners only after it.
    queueMicrotask(() => {
      for (const type of ['transitionStart', 'transitionEnd']) {
        tell(type, left);
        tell(type, focused);
      }
    });
  }, [focused, navigation, state]);
  return null;
}

function StackWithTransitions({ layout, ...props }: StackProps) {
  return (
    <HostStack
      {...props}
      layout={(parts) => (
        <>
          {layout ? layout(parts) : parts.children}
          <Transitions navigation={parts.navigation} state={parts.state} />
        </>
      )}
    />
  );
}

export const Stack = Object.assign(StackWithTransitions, { Screen: HostStack.Screen });
