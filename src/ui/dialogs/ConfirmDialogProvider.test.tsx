import { act, fireEvent, screen } from '@testing-library/react-native';
import { useEffect } from 'react';
import { Modal } from 'react-native';
import { notifyAccountChanged } from '@/core/accountChanges';
import { ApiError } from '@/core/client/apiError';
import { RefusalError } from '@/core/client/refusal';
import { renderInApp } from '../../../test/renderInApp';
import { PageInFrontContext } from '../pageInFront';
import { ConfirmDialogProvider, useAlertDialog, useConfirmDialog } from './ConfirmDialogProvider';
import { getUserFacingMessage } from './getUserFacingMessage';

let confirm: ReturnType<typeof useConfirmDialog>;
let alert: ReturnType<typeof useAlertDialog>;
function Screen() {
  const [ask, tell] = [useConfirmDialog(), useAlertDialog()];
  useEffect(() => {
    confirm = ask;
    alert = tell;
  }, [ask, tell]);
  return null;
}

const app = (isScreenOpen = true) => (
  <ConfirmDialogProvider>
    {isScreenOpen && (
      <ConfirmDialogProvider>
        <Screen />
      </ConfirmDialogProvider>
    )}
  </ConfirmDialogProvider>
);

/** Asks a question and stores the answer. */
function ask(title: string, followsBack = false) {
  const question = { answer: 'none' as boolean | 'none' };
  void confirm({ followsBack, title }).then((answer) => {
    question.answer = answer;
  });
  return question;
}
const press = (name: string) => act(async () => void fireEvent.press(screen.getByRole('button', { name })));
const back = () => act(async () => screen.UNSAFE_getByType(Modal).props.onRequestClose());

test.each([
  ['Continue', true],
  ['Cancel', false],
])('the button "%s" answers %s', async (button, answer) => {
  await renderInApp(app());
  let question!: ReturnType<typeof ask>;
  act(() => {
    question = ask('Delete?');
  });
  await press(button);
  expect(question.answer).toBe(answer);
  expect(screen.queryByText('Delete?')).toBeNull();
});

test('of two questions asked at once, the first is answered "no" and the second is shown', async () => {
  await renderInApp(app());
  let questions!: ReturnType<typeof ask>[];
  await act(async () => {
    questions = [ask('First?'), ask('Second?')];
  });
  expect(questions.map(({ answer }) => answer)).toEqual([false, 'none']);
  expect(screen.queryByText('First?')).toBeNull();
  await press('Continue');
  expect(questions[1]!.answer).toBe(true);
});

test('a question ends with the account that was asked, and nothing more is told for it', async () => {
  await renderInApp(app());
  const [confirmForMira, alertMira] = [confirm, alert];
  let question!: ReturnType<typeof ask>;
  await act(async () => {
    question = ask('Remove the end of your queue?');
  });
  await act(async () => notifyAccountChanged('mira', 'theo'));
  expect(question.answer).toBe(false);
  await act(async () => alertMira({ title: 'Your clip is ready' }));
  expect(await confirmForMira({ title: 'Open it?' })).toBe(false);
  expect(screen.queryByRole('button')).toBeNull();

  await act(async () => alert({ title: 'Welcome' }));
  expect(screen.getByText('Welcome')).toBeTruthy();
});

test('a question closes with its screen, later ones are answered "no", and a notice stays', async () => {
  const onClose = jest.fn();
  const { rerender } = await renderInApp(app());
  let question!: ReturnType<typeof ask>;
  await act(async () => {
    question = ask('Delete?');
    alert({ onClose, title: 'Sent' });
  });
  await act(async () => rerender(app(false)));
  expect(question.answer).toBe(false);
  expect(await confirm({ title: 'Too late?' })).toBe(false);

  expect(screen.queryByRole('button', { name: 'Cancel' })).toBeNull();
  expect(onClose).not.toHaveBeenCalled();
  await press('OK');
  expect(onClose).toHaveBeenCalledTimes(1);
});

test('a sentence that is both title and description is shown once, with or without its full stop', async () => {
  await renderInApp(app());
  await act(async () => alert({ description: 'This clip is not ready yet.', title: 'This clip is not ready yet' }));
  expect(screen.getAllByText(/not ready/)).toHaveLength(1);
});

test('a question ends when another page covers its own', async () => {
  const page = (isInFront: boolean) => <PageInFrontContext value={isInFront}>{app()}</PageInFrontContext>;
  const { rerender } = await renderInApp(page(true));
  let question!: ReturnType<typeof ask>;
  act(() => {
    question = ask('Process this episode?');
  });
  await act(async () => rerender(page(false)));
  expect(question.answer).toBe(false);
  expect(screen.queryByText('Process this episode?')).toBeNull();
});

test("the phone's back key answers no, unless the same press may have opened the question", async () => {
  await renderInApp(app());
  let question!: ReturnType<typeof ask>;
  act(() => {
    question = ask('Delete?');
  });
  await back();
  expect(question.answer).toBe(false);

  act(() => {
    question = ask('Discard changes?', true);
  });
  await back();
  expect(question.answer).toBe('none'); // pressed twice, meant for the page
  jest.spyOn(performance, 'now').mockReturnValue(performance.now() + 1000);
  await back();
  expect(question.answer).toBe(false);
});

const reply = { headers: new Headers(), method: 'GET', schemaPath: null, status: 500, url: '' };
test.each([
  [new Error('The file is too large.'), 'The file is too large.'],
  [new Error(''), 'Fallback'],
  [new TypeError('Network request failed'), 'Fallback'],
  [new SyntaxError('Unexpected token <'), 'Fallback'],
  [Object.assign(new Error('Error code 5: database is locked'), { code: 'ERR_INTERNAL_SQLITE_ERROR' }), 'Fallback'],
  [new Error('Error code 13: database or disk is full'), expect.stringContaining('no storage left')],
  [new ApiError({ ...reply, rawBody: '{"message":"null pointer"}' }), 'Fallback'],
  [new RefusalError({ errorCode: 'list-locked', errorMessage: 'This list is locked.' }), 'This list is locked.'],
  [new RefusalError({ errorCode: 'list-locked' }), 'Fallback'],
  ['a text', 'Fallback'],
  [undefined, 'Fallback'],
])("an error's own message is shown only if it was written for users: %s", (failure, message) => {
  expect(getUserFacingMessage(failure, 'Fallback')).toEqual(message);
});
