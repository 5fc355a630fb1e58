/*
 * Puts toasts, dialogs, bottom sheets, a sheet of pages and an action menu behind buttons, so that
 * each can be tried by hand. The section owns a list of event words and hands `note` down to the
 * dialog and sheet buttons, which append to it as things open, close or get an answer. The joined
 * words appear in the `sheet-log` text, where the order of events can be read. Toasts and the
 * sheet of pages keep out of that log. Each sheet button holds its own open flag, so a sheet
 * opened from within another is independent of the first.
 */
import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import BookmarkIcon from 'lucide-react-native/icons/bookmark';
import DownloadIcon from 'lucide-react-native/icons/download';
import ListPlusIcon from 'lucide-react-native/icons/list-plus';
import Trash2Icon from 'lucide-react-native/icons/trash-2';
import { AppText } from '@/ui/AppText';
import { AppTextInput } from '@/ui/AppTextInput';
import { AppButton } from '@/ui/Button';
import { MoreActions } from '@/ui/controls/MoreActions';
import { useAlertDialog, useConfirmDialog } from '@/ui/dialogs/ConfirmDialogProvider';
import { BottomSheetFooter, BottomSheetScrollView } from '@/ui/sheet/BottomSheetBody';
import { BottomSheetModal, type BottomSheetModalProps } from '@/ui/sheet/BottomSheetModal';
import { BottomSheetScaffold } from '@/ui/sheet/BottomSheetScaffold';
import { BottomSheetStack } from '@/ui/sheet/BottomSheetStack';
import { spacing } from '@/ui/theme';
import { useToast } from '@/ui/toast/ToastProvider';
import { Specimen } from './Specimen';

/**
 * The running number makes every text different, and the lists below rely on that because they use
 * the text itself as the React key.
 */
const paragraphs = Array.from({ length: 24 }, (_, index) => `${index + 1}. What was said here can be read again.`);

export function SheetsSection() {
  const [log, setLog] = useState<string[]>([]);
  // Appends through the updater form, so an event adds to the newest list even when `note` was
  // captured earlier. `ask` calls it after an await, and several events may arrive before the next
  // render; spreading `log` directly could drop entries in both cases.
  const note = (event: string) => setLog((events) => [...events, event]);
  return (
    <>
      <ToastSpecimen />
      <DialogSpecimen note={note} />
      <Specimen title="Sheets">
        <SheetButton label="Short" note={note} />
        <SheetButton label="Long, with a footer" long note={note} />
        <SheetButton fullHeight label="Full height" long note={note} />
        <SheetButton dismissible={false} label="Refuses a swipe" note={note} />
        <PagesButton />
        <MoreActions
          groups={[
            [
              { icon: ListPlusIcon, label: 'Add to a list', onPress: () => note('add') },
              { active: true, detail: '12', icon: BookmarkIcon, label: 'Saved', onPress: () => note('saved') },
              { disabled: true, icon: DownloadIcon, label: 'Download', onPress: () => note('download') },
              {
                detail: 'Conversations_about_everything',
                icon: ListPlusIcon,
                label: 'Go to the podcast that this episode belongs to',
                onPress: () => note('podcast'),
              },
            ],
            [{ destructive: true, icon: Trash2Icon, label: 'Delete', onPress: () => note('delete') }],
          ]}
        />
      </Specimen>
      <AppText color="muted" testID="sheet-log" variant="caption">
        {log.join(' ')}
      </AppText>
    </>
  );
}

/**
 * Nothing is awaited or logged here: each press hands one text to the toast hook. The three texts
 * differ in how they can wrap: one word, a sentence that breaks at spaces, and a long string
 * without a space.
 */
function ToastSpecimen() {
  const toast = useToast();
  return (
    <Specimen title="Toasts">
      <AppButton label="Short toast" onPress={() => toast('Copied')} variant="secondary" />
      <AppButton
        label="Long toast"
        onPress={() => toast('The clip was saved and will be sent to your notes as soon as you are online again.')}
        variant="secondary"
      />
      <AppButton
        label="Toast of one long word"
        onPress={() => toast('https://example.com/a/very/long/address/that/has/no/place/to/break')}
        variant="secondary"
      />
    </Specimen>
  );
}

type Note = (event: string) => void;

function DialogSpecimen({ note }: { note: Note }) {
  const confirm = useConfirmDialog();
  const alert = useAlertDialog();
  // Waits for the dialog's answer and logs it after the title and a colon, so the entry appears
  // when the question is settled and not when it is asked.
  const ask = async (title: string) =>
    note(`${title}:${await confirm({ destructive: true, description: 'This cannot be undone.', title })}`);
  return (
    <Specimen title="Dialogs">
      <AppButton label="Question" onPress={() => void ask('Delete this clip?')} variant="secondary" />
      <AppButton
        label="Two at once"
        onPress={() => {
          // Neither call is awaited, so the second question is asked while the first is still
          // unanswered. The titles differ, which lets the log show which answer belongs to which
          // question and in what order they came.
          void ask('first');
          void ask('second');
        }}
        variant="secondary"
      />
      <AppButton
        label="Notice"
        onPress={() => alert({ description: paragraphs.join('\n'), onClose: () => note('told'), title: 'Long notice' })}
        variant="secondary"
      />
    </Specimen>
  );
}

/**
 * Any modal prop may be given, but the button sets the handlers, `testID` and `visible` after
 * spreading them, so its own values win over a caller's. In practice this passes on options such
 * as `fullHeight` and `dismissible`.
 */
type SheetButtonProps = Partial<BottomSheetModalProps> & { label: string; long?: boolean; note: Note };

/**
 * With `long`, `slice(0, undefined)` keeps all 24 paragraphs and a footer with a Save button is
 * added. Without it, two paragraphs remain and the buttons that open things above the sheet
 * follow. Those include another `SheetButton`, which must stay `long`: a long sheet holds no such
 * buttons, so the nesting ends there.
 */
function SheetButton({ label, long = false, note, ...props }: SheetButtonProps) {
  const [isOpen, setOpen] = useState(false);
  // Shared by the scaffold's close control and the Save button. Both go straight to it and do not
  // write the `close` entry that the modal's `onClose` handler adds.
  const close = () => setOpen(false);
  return (
    <>
      <AppButton label={label} onPress={() => setOpen(true)} variant="secondary" />
      <BottomSheetModal
        {...props}
        onClose={() => {
          // Logged before the flag changes, so `close` marks the request. The `closed` entry comes
          // from `onClosed`, a separate callback.
          note('close');
          close();
        }}
        onClosed={() => note('closed')}
        onOpened={() => note('opened')}
        testID="gallery-sheet"
        visible={isOpen}
      >
        <BottomSheetScaffold description="Mira Sol · 48 min" onClose={close} title={label}>
          <BottomSheetScrollView contentContainerStyle={styles.body}>
            {paragraphs.slice(0, long ? undefined : 2).map((text) => (
              <AppText key={text}>{text}</AppText>
            ))}
            {!long && <SheetContentButtons note={note} />}
          </BottomSheetScrollView>
          {long && (
            <BottomSheetFooter divider>
              <AppButton label="Save" onPress={close} />
            </BottomSheetFooter>
          )}
        </BottomSheetScaffold>
      </BottomSheetModal>
    </>
  );
}

/** Everything that can open above a sheet: another sheet, a dialog, a toast. */
function SheetContentButtons({ note }: { note: Note }) {
  const toast = useToast();
  const confirm = useConfirmDialog();
  // The prefix keeps this answer apart from those of the dialog section, which start with the
  // question's title.
  const ask = async () => note(`asked:${await confirm({ title: 'Ask over a sheet?' })}`);
  return (
    <>
      <SheetButton label="A sheet above" long note={note} />
      <AppButton label="A toast above" onPress={() => toast('Shown above the sheet')} variant="secondary" />
      <AppButton label="A question above" onPress={() => void ask()} variant="secondary" />
    </>
  );
}

/**
 * Keeps the open flag and the page path apart. `onClose` lowers the flag and leaves the path
 * alone, so the sheet keeps its page while it closes; `onClosed` then sets the path back to the
 * first page for the next opening.
 */
function PagesButton() {
  const [isOpen, setOpen] = useState(false);
  // The path grows by a push and shrinks by a back step: `['first']` becomes `['first', 'short']`,
  // and `slice(0, -1)` turns it into `['first']` again.
  const [path, setPath] = useState(['first']);
  const push = (page: string) => setPath((pages) => [...pages, page]);
  // Each entry is a function, so a page's content is built when the stack asks for that key. The
  // keys must match the names given to `push` and the initial path: `renderPage` asserts that the
  // entry exists, and an unknown name would throw.
  const pages: Record<string, () => { title: string; content: React.ReactNode }> = {
    first: () => ({
      title: 'First page',
      content: (
        <View style={styles.page}>
          <AppTextInput placeholder="Stays as you left it" />
          <AppButton label="A short page" onPress={() => push('short')} variant="secondary" />
          <AppButton label="A long page" onPress={() => push('long')} variant="secondary" />
        </View>
      ),
    }),
    short: () => ({ title: 'Short page', content: <AppText style={styles.page}>One line.</AppText> }),
    long: () => ({
      title: 'Long page',
      content: (
        <View style={styles.page}>
          {paragraphs.map((text) => (
            <AppText key={text}>{text}</AppText>
          ))}
        </View>
      ),
    }),
  };
  return (
    <>
      <AppButton label="Pages" onPress={() => setOpen(true)} variant="secondary" />
      <BottomSheetStack
        onBack={() => setPath((all) => all.slice(0, -1))}
        onClose={() => setOpen(false)}
        onClosed={() => setPath(['first'])}
        path={path}
        renderPage={(key) => pages[key]!()}
        testID="gallery-pages"
        visible={isOpen}
      />
    </>
  );
}

const styles = StyleSheet.create({
  body: { gap: spacing.sm, paddingBottom: spacing.md, paddingHorizontal: spacing.md },
  page: { gap: spacing.sm, paddingBottom: spacing.md, paddingHorizontal: spacing.md },
});
