import { withLayoutContext } from 'expo-router';
import { createNativeStackNavigator } from 'expo-router/native-stack';
import type { ComponentProps } from 'react';
import { withOneAppStack } from './oneAppStack';

const Navigator = withLayoutContext(createNativeStackNavigator().Navigator);

/** The outermost stack: the app stack with the modal pages over it. */
export const RootStack = Object.assign(
  (props: Omit<ComponentProps<typeof Navigator>, 'UNSTABLE_router'>) => (
    <Navigator {...props} UNSTABLE_router={withOneAppStack as never} />
  ),
  { Screen: Navigator.Screen },
);
