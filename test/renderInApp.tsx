import type { ReactElement } from 'react';
import { render, screen } from '@testing-library/react-native';
import { SafeAreaProvider } from 'react-native-safe-area-context';
import { View } from 'react-native';
import { AppDatabaseProvider } from '@/core/database/AppDatabaseProvider';
import '@/locales/i18n';
import { MotionProvider } from '@/ui/MotionProvider';
import { ThemeProvider } from '@/ui/ThemeProvider';
import { resetDatabases } from './expoSqliteNative';

const phone = {
  frame: { x: 0, y: 0, width: 390, height: 844 },
  insets: { top: 24, right: 0, bottom: 48, left: 0 },
};

afterEach(resetDatabases);

/** Renders an element inside the providers that every screen has: database, window, motion, theme and English texts. */
export async function renderInApp(element: ReactElement) {
  const wrap = (content: ReactElement) => (
    <SafeAreaProvider initialMetrics={phone}>
      <MotionProvider>
        <AppDatabaseProvider>
          <ThemeProvider>
            <View testID="app">{content}</View>
          </ThemeProvider>
        </AppDatabaseProvider>
      </MotionProvider>
    </SafeAreaProvider>
  );
  const view = render(wrap(element));
  await screen.findByTestId('app');
  return { ...view, rerender: (next: ReactElement) => view.rerender(wrap(next)) };
}
