import { render, screen } from '@testing-library/react-native';
import { Dimensions, Text } from 'react-native';
import { SafeAreaProvider, useSafeAreaInsets } from 'react-native-safe-area-context';
import { useDatabase } from '@/core/database/AppDatabaseProvider';
import { renderInApp } from '../../../test/renderInApp';
import { useLayoutEnvironment } from '@/ui/layout/environment';
import { LayoutEnvironmentProvider } from './LayoutEnvironmentProvider';
import { clearLegacyCookiesOnce } from './LegacyCookieCleanup';

let mockClears = 0;
jest.mock('@/platform/cookies', () => ({ clearCookies: async () => void mockClears++ }));
let mockBar: string | null = null;
jest.mock('@/platform/systemVerticalBar', () => ({ useSystemVerticalBar: () => mockBar }));

test('old cookies are cleared once on a device', async () => {
  let database!: ReturnType<typeof useDatabase>;
  function Database() {
    const current = useDatabase();
    return <Text ref={() => void (database = current)}>ready</Text>;
  }
  await renderInApp(<Database />);
  await clearLegacyCookiesOnce(database);
  await clearLegacyCookiesOnce(database);
  expect(mockClears).toBe(1);
});

test('the side of the vertical bar is kept when the system stops reporting it', () => {
  function Layout() {
    const { navigationPlacement, verticalBarEdge } = useLayoutEnvironment();
    return <Text>{`${navigationPlacement} ${verticalBarEdge} ${useSafeAreaInsets().top}`}</Text>;
  }
  const metrics = { frame: { x: 0, y: 0, width: 390, height: 844 }, insets: { top: 0, right: 0, bottom: 0, left: 0 } };
  const app = (
    <SafeAreaProvider initialMetrics={metrics}>
      <LayoutEnvironmentProvider>
        <Layout />
      </LayoutEnvironmentProvider>
    </SafeAreaProvider>
  );
  jest.spyOn(Dimensions, 'get').mockReturnValue({ width: 844, height: 390, scale: 1, fontScale: 1 });
  mockBar = 'leading';
  const view = render(app);
  expect(screen.getByText('rail left 28')).toBeVisible();
  mockBar = null;
  view.rerender(<>{app}</>);
  expect(screen.getByText('rail left 28')).toBeVisible();
});
