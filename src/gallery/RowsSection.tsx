/*
 * Shows the rows of export settings and rows that can be swiped aside. The settings run on two
 * state values, and several rows share one of them, so a choice in one row moves the others too.
 * The swipe rows go through the outcomes of an action: removal at once, removal after a question,
 * failure, and an action that keeps the row. A removed row is gone until the specimen is mounted
 * again.
 */
import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import ArchiveIcon from 'lucide-react-native/icons/archive';
import LanguagesIcon from 'lucide-react-native/icons/languages';
import ListPlusIcon from 'lucide-react-native/icons/list-plus';
import NotebookIcon from 'lucide-react-native/icons/notebook-text';
import Trash2Icon from 'lucide-react-native/icons/trash-2';
import { AppPressable } from '@/ui/AppPressable';
import { AppText } from '@/ui/AppText';
import { useConfirmDialog } from '@/ui/dialogs/ConfirmDialogProvider';
import { ExportCard, ExportIconBadge, ExportSection, ExportStatusDot } from '@/ui/rows/ExportCard';
import { ExportDrillInRow, ExportNestedOptionRow, ExportOptionRow, ExportSwitchRow } from '@/ui/rows/ExportRows';
import { ObsidianMindmapPluginNotice } from '@/ui/rows/ObsidianMindmapPluginNotice';
import { SwipeableRow, type SwipeRowAction } from '@/ui/rows/SwipeableRow';
import { spacing } from '@/ui/theme';
import { useToast } from '@/ui/toast/ToastProvider';
import { Specimen } from './Specimen';

/**
 * Has the same two values as formats under other labels, so that the option rows can share one
 * state. Choosing 'By speaker' sets 'mindmap', and the Format row then shows 'Mind map'.
 */
const layouts = [
  { label: 'Continuous', value: 'page' },
  { label: 'By speaker', value: 'mindmap' },
];
const formats = [
  { label: 'Page', value: 'page' },
  { label: 'Mind map', value: 'mindmap' },
];

/**
 * The transcript layout appears twice with the same options and value, once as a nested row and
 * once as a plain one, so the two looks can be compared.
 */
export function RowsSection() {
  const [format, setFormat] = useState('page');
  // Switching this off removes the nested layout row from the card; it does not disable it. The
  // disabled look is shown by the Highlights row instead.
  const [hasTranscript, setTranscript] = useState(true);
  return (
    <>
      <SwipeSpecimen />
      <Specimen column title="Settings of an export">
        <ExportSection title="Content" trailing="3 of 5">
          <ExportCard>
            <ExportOptionRow label="Format" onChange={setFormat} options={formats} value={format} />
            <ExportSwitchRow
              divider
              label="Transcript"
              onValueChange={setTranscript}
              subtitle="With speakers and times"
              value={hasTranscript}
            />
            {hasTranscript && (
              <ExportNestedOptionRow label="Transcript layout" onChange={setFormat} options={layouts} value={format} />
            )}
            <ExportOptionRow
              disabled
              divider
              label="Highlights"
              mutedLabel
              onChange={setFormat}
              options={formats}
              value={format}
            />
            <ExportOptionRow divider label="Transcript layout" onChange={setFormat} options={layouts} value={format} />
            <ExportDrillInRow icon={LanguagesIcon} label="Language" onPress={() => {}} value="English" />
            <ExportDrillInRow
              icon={LanguagesIcon}
              label="Content language"
              onPress={() => {}}
              value="English, Japanese, Korean"
            />
          </ExportCard>
        </ExportSection>
        <ObsidianMindmapPluginNotice />
      </Specimen>
      <Specimen title="Badges and dots">
        <ExportIconBadge icon={NotebookIcon} />
        <ExportIconBadge icon={NotebookIcon} surface="card" />
        <ExportStatusDot />
        <ExportStatusDot status="pending" />
      </Specimen>
    </>
  );
}

function SwipeSpecimen() {
  const toast = useToast();
  const confirm = useConfirmDialog();
  // Each text is the label, the React key, the item id and the key into trailing. It must be
  // unique here and spelled the same there, or the row gets no trailing action.
  const [rows, setRows] = useState(['Goes at once', 'Asks first', 'Fails', 'Stays']);
  // The promise resolves after the row was taken out of the state. The actions return it from
  // onPress, so the swipe row can tell when the removal is over.
  const drop = async (row: string) => {
    await new Promise((resolve) => setTimeout(resolve, 300)); // as long as the service takes
    // Filters the list as it is now and not as it was at the tap. If two rows are removed within
    // the same 300 ms, both go; filtering the captured rows would bring the first one back.
    setRows((all) => all.filter((other) => other !== row));
  };

  // One action serves as the leading one of all rows. It does not depend on the row, since it only
  // shows a message.
  const queue: SwipeRowAction = {
    icon: ListPlusIcon,
    label: 'Up next',
    onPress: () => toast('Added to up next'),
    tone: 'neutral',
  };
  // What the three removing actions have in common. With as const, tone keeps the literal type
  // 'danger' when it is spread, instead of widening to any string.
  const removing = { icon: Trash2Icon, label: 'Remove', removesRow: true, tone: 'danger' } as const;
  // Looked up by the text of the row. 'Stays' is the one entry without removesRow, as its action
  // leaves the list alone.
  const trailing: Record<string, SwipeRowAction> = {
    'Goes at once': { ...removing, onPress: () => drop('Goes at once') },
    'Asks first': {
      ...removing,
      // The question is a field of its own and not part of onPress, so the removal itself is the
      // same drop as in the row that goes at once.
      confirm: () => confirm({ destructive: true, title: 'Remove this episode?' }),
      onPress: () => drop('Asks first'),
    },
    Fails: {
      ...removing,
      errorMessage: 'The episode could not be removed.',
      // Rejects without calling drop, so the row is still in the state afterwards. The error
      // carries no text; the words for the user are in errorMessage.
      onPress: () => Promise.reject(new Error()),
    },
    Stays: { icon: ArchiveIcon, label: 'Archive', onPress: () => toast('Archived'), tone: 'neutral' },
  };

  return (
    <Specimen column title="Swipe rows">
      <View>
        {rows.map((row) => (
          <SwipeableRow itemId={row} key={row} leading={queue} testID={`swipe-${row}`} trailing={trailing[row]}>
            <AppPressable onPress={() => toast(row)} style={styles.row}>
              <AppText variant="label">{row}</AppText>
              <AppText color="muted" variant="caption">
                Drag it aside
              </AppText>
            </AppPressable>
          </SwipeableRow>
        ))}
      </View>
    </Specimen>
  );
}

const styles = StyleSheet.create({ row: { gap: spacing.xxs, paddingVertical: spacing.md } });
