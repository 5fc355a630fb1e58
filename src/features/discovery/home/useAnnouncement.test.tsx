import { fireEvent, screen } from '@testing-library/react-native';
import { AppText } from '@/ui/AppText';
import { renderInApp } from '../../../../test/renderInApp';
import { useAnnouncement } from './useAnnouncement';

const mockAccount = { announcement: { id: 7, title: 'News' }, synced: true, user: null as { id: string } | null };
jest.mock('@/core/session/AuthProvider', () => ({ useAuth: () => mockAccount }));
jest.mock('@/core/settings/SettingsProvider', () => ({ useSettings: () => mockAccount }));

function Probe() {
  const { dismiss, latest } = useAnnouncement();
  return latest && <AppText onPress={() => dismiss(latest.id)}>{latest.title}</AppText>;
}

test('an announcement stays away from the account that dismissed it, and only from that one', async () => {
  const { rerender } = await renderInApp(<Probe key="first" />);
  fireEvent.press(await screen.findByText('News'));
  expect(screen.queryByText('News')).toBeNull();

  mockAccount.user = { id: 'mira' };
  rerender(<Probe key="mira" />);
  expect(await screen.findByText('News')).toBeTruthy();

  // Later news show once it is known what was dismissed.
  mockAccount.user = null;
  mockAccount.announcement = { id: 8, title: 'Later news' };
  rerender(<Probe key="again" />);
  expect(await screen.findByText('Later news')).toBeTruthy();
  mockAccount.announcement = { id: 7, title: 'News' };
  rerender(<Probe key="again" />);
  expect(screen.queryByText('News')).toBeNull();
});
