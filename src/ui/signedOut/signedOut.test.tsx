import { fireEvent, screen } from '@testing-library/react-native';
import { renderInApp } from '../../../test/renderInApp';
import {
  useYouModalLeaveGuard,
  YouModalContext,
  YouModalEntryIdContext,
  type YouModalController,
  type YouModalLeaveGuard,
} from '../youModal';
import { SignInPrompt } from './SignInPrompt';

const mockRouter = { push: jest.fn() };
jest.mock('expo-router', () => ({ useRouter: () => mockRouter }));
const modal = { dismissAndReplace: jest.fn(), setLeaveGuard: jest.fn() };
const inModal = (page: React.ReactNode) => (
  <YouModalContext value={modal as unknown as YouModalController}>
    <YouModalEntryIdContext value="account-1">{page}</YouModalEntryIdContext>
  </YouModalContext>
);
beforeEach(() => jest.clearAllMocks());

test('signing in opens over a screen, and in the place of the You modal', async () => {
  const { rerender } = await renderInApp(<SignInPrompt />);
  fireEvent.press(screen.getByRole('button', { name: 'Sign in' }));
  expect(mockRouter.push.mock.calls).toEqual([['/sign-in']]);
  rerender(inModal(<SignInPrompt />));
  fireEvent.press(screen.getByRole('button', { name: 'Sign in' }));
  expect(modal.dismissAndReplace.mock.calls).toEqual([['/sign-in']]);
  expect(mockRouter.push).toHaveBeenCalledTimes(1);
});

test('a page guards itself only while it has something to lose', async () => {
  const guard: YouModalLeaveGuard = { canLeave: async () => false, dismissible: false };
  function Page({ isWorking }: { isWorking: boolean }) {
    useYouModalLeaveGuard(isWorking ? guard : null);
    return null;
  }
  const { rerender, unmount } = await renderInApp(inModal(<Page isWorking={false} />));
  expect(modal.setLeaveGuard).not.toHaveBeenCalled();
  rerender(inModal(<Page isWorking />));
  expect(modal.setLeaveGuard).toHaveBeenLastCalledWith('account-1', guard);
  rerender(inModal(<Page isWorking={false} />));
  expect(modal.setLeaveGuard).toHaveBeenLastCalledWith('account-1', null);
  unmount();
  expect(modal.setLeaveGuard).toHaveBeenCalledTimes(2);
});
