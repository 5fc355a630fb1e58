/*
 * Renders a page that throws inside PageFrame, with a sibling beside it, and checks that only the
 * page is replaced by an error and that a retry fetches again.
 */
import { QueryClientProvider, useQuery } from '@tanstack/react-query';
import { fireEvent, screen } from '@testing-library/react-native';
import { Text } from 'react-native';
import { queryClient } from '@/core/client/queryClient';
import { renderInApp } from '../../../test/renderInApp';
import { PageFrame } from './PageFrame';

jest.mock('expo-router', () => ({
  useIsFocused: () => true,
  useNavigation: () => ({ getState: () => ({ type: 'stack' }) }),
  useRouter: () => ({ canGoBack: () => true }),
}));

/**
 * The first reply is null, so reading its title throws during rendering. The second is handed out
 * only if the query function runs again.
 */
const replies = [null, { title: 'Trending' }];
function TrendingPage() {
  // The wrapper object makes data truthy even for the null reply, which would otherwise look like
  // a page still loading.
  const { data } = useQuery({ queryKey: ['trending'], queryFn: async () => ({ reply: replies.shift() }) });
  return data ? <Text>{data.reply!.title}</Text> : null;
}

test('a page that fails leaves the rest of the app open, and "Try again" asks the service anew', async () => {
  jest.spyOn(console, 'error').mockImplementation(() => {});
  jest.spyOn(console, 'warn').mockImplementation(() => {});
  await renderInApp(
    <QueryClientProvider client={queryClient}>
      <PageFrame>
        <TrendingPage />
      </PageFrame>
      <Text>player</Text>
    </QueryClientProvider>,
  );
  expect(await screen.findByTestId('page-error')).toBeOnTheScreen();
  expect(screen.getByText('player')).toBeOnTheScreen();
  fireEvent.press(screen.getByText('Try again'));
  expect(await screen.findByText('Trending')).toBeOnTheScreen();
  queryClient.clear();
});
