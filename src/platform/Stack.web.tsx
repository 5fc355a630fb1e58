// The browser view of the native stack gives no transitionStart and no transitionEnd: tell them on each change of focus.
import { useEffect, useRef, type ComponentProps } from 'react';
import { Stack as HostStack } from 'expo-router';

function Transitions({ state, navigation }: { state: any; navigation: any }) {
  const focused = state.routes[state.index].key,
    shown = useRef(focused);
  useEffect(() => {
    if (shown.current === focused) return;
    const left = shown.current;
    shown.current = focused;
    const tell = (type: string, target: string, closing: boolean) => {
      if (state.routes.some((route: any) => route.key === target)) navigation.emit({ type, target, data: { closing } });
    };
    // The listeners of a screen that is just mounting are in place only after this commit.
    queueMicrotask(() => {
      tell('transitionStart', left, true);
      tell('transitionStart', focused, false);
      tell('transitionEnd', left, true);
      tell('transitionEnd', focused, false);
    });
  }, [focused, navigation, state]);
  return null;
}

export const Stack = Object.assign(
  function Stack({ layout, ...props }: ComponentProps<typeof HostStack>) {
    return (
      <HostStack
        {...props}
        layout={(given: any) => (
          <>
            {layout ? (layout as any)(given) : given.children}
            <Transitions state={given.state} navigation={given.navigation} />
          </>
        )}
      />
    );
  },
  { Screen: HostStack.Screen, Protected: HostStack.Protected },
);
