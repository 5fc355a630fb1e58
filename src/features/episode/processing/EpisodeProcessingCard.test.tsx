/*
 * Renders the processing card in a chosen state and checks its title, its buttons and its
 * description. Every handler is supplied, so a button that is missing is missing because of the
 * state or the sign-in, not for want of a handler.
 */
import { screen } from '@testing-library/react-native';
import type { EpisodeProcessingStatus } from '@/core/processing/episodeProcessingStatus';
import { renderInApp } from '../../../../test/renderInApp';
import { EpisodeProcessingCard } from './EpisodeProcessingCard';

/**
 * The defaults are an episode that can be processed and is not queued, so a case names only what
 * differs from that.
 */
const show = (status: Partial<EpisodeProcessingStatus>, signedIn = true) =>
  renderInApp(
    <EpisodeProcessingCard
      busy={false}
      onProcess={() => {}}
      onProcessExport={() => {}}
      onReport={() => {}}
      onRetry={() => {}}
      signedIn={signedIn}
      status={{ accessState: 'trans-available', errorMessage: null, progress: 0, queueStatus: 'none', ...status }}
    />,
  );
/**
 * Labels come in the order of rendering, so the comparison fixes the order of the buttons too.
 */
const getButtons = () => screen.queryAllByRole('button').map((button) => button.props.accessibilityLabel as string);

// The sign-in button follows the access state and not the flag: both 'not-login' rows expect it,
// while the last row is signed out and expects no button.
test.each<[Partial<EpisodeProcessingStatus>, boolean, string, string[]]>([
  [{}, true, 'AI content is not ready', ['Process with AI', 'Process & export']],
  [{ queueStatus: 'waiting' }, true, 'Waiting to process', ['Export when ready']],
  [{ queueStatus: 'processing', progress: 37.6 }, true, 'Processing with AI', ['Export when ready']],
  [{ queueStatus: 'failed' }, true, 'Processing failed', ['Retry processing', 'Process & export', 'Report']],
  [{ queueStatus: 'done' }, true, 'Processing complete', []],
  [{ accessState: 'not-login' }, false, 'Sign in to read this episode', ['Sign in']],
  [{ accessState: 'not-login' }, true, 'Sign in to read this episode', ['Sign in']],
  [{ accessState: 'out-of-limitation' }, true, 'AI content is not ready', []],
  [{}, false, 'AI content is not ready', []],
])(
  'the card names the state %j and what can be done about it (signed in: %s)',
  async (status, signedIn, title, buttons) => {
    await show(status, signedIn);
    screen.getByText(title);
    expect(getButtons()).toEqual(buttons);
  },
);

test('a failure is told in the words of the service, and progress in whole numbers', async () => {
  await show({ queueStatus: 'failed', errorMessage: 'The audio is silent.' });
  screen.getByText('The audio is silent.');
  screen.unmount();
  // 37.6 is rounded to 38 in the description.
  await show({ queueStatus: 'processing', progress: 37.6 });
  screen.getByText('AI processing is 38% complete. You can safely leave this screen.');
});
