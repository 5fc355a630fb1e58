import { fireEvent, screen } from '@testing-library/react-native';
import { renderInApp } from '../../../test/renderInApp';
import { YouModalContext, type YouModalController } from '../youModal';
import { SignInPrompt } from './SignInPrompt';

const mockRouter = { push: jest.fn() };
jest.mock('expo-router', () => ({ useRouter: () => mockRouter }));
const modal = { dismissAndReplace: jest.fn() };
const inModal = (page: React.ReactNode) => (
  <YouModalContext value={modal as unknown as YouModalController}>{page}</YouModalContext>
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
