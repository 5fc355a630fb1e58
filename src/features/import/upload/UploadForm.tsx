/*
 * Joins the parts of the upload form around one upload store. Without a file it shows
 * `ChooseArea`, and with one the `FileCard`, the title, the further details and the save button.
 * The file and its progress live in the store, so they change without an action of this component,
 * while the typed texts are held here and reach the upload when the listener saves. The fields can
 * be filled in while the file is still being sent, but saving needs the step 'uploaded' and a
 * title that is not blank.
 */
import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import Animated, { FadeIn } from 'react-native-reanimated';
import { useStore } from 'zustand';
import { platformCapabilities } from '@/core/platformCapabilities';
import { useTranslation } from '@/locales/useTranslation';
import { AppButton } from '@/ui/Button';
import { useAppMotion } from '@/ui/MotionProvider';
import { useAct } from '@/ui/tasks/useAct';
import { motion, radii, spacing } from '@/ui/theme';
import { useAppTheme } from '@/ui/ThemeProvider';
import { RightsNotice } from '../RightsNotice';
import type { AudioUpload } from './audioUpload';
import { ChooseArea } from './ChooseArea';
import { ComputerUpload } from './ComputerUpload';
import { FileCard } from './FileCard';
import { UploadDetailFields, UploadField, type MoreDetails } from './UploadDetailFields';
import { getUploadTitle, type UploadAudioFile } from './uploadFile';
import { useSaveUpload } from './useSaveUpload';

/**
 * One shared object serves as the first value and as the reset. That works because a change of a
 * field makes a copy and leaves this object as it is.
 */
const NO_DETAILS: MoreDetails = { description: '', keywords: '', speakers: '' };

/** The card in which a recording is chosen, described and saved. */
export function UploadForm({ upload }: { upload: AudioUpload }) {
  const { t } = useTranslation();
  const { colors } = useAppTheme();
  const { reduceMotion } = useAppMotion();
  const { act } = useAct();
  // Subscribes to the whole state, so each progress report renders the form again.
  const state = useStore(upload);
  const { step, file } = state;
  const isSaving = step === 'uploaded' && state.isSaving;
  const [title, setTitle] = useTitle(file);
  // They stay when the file is replaced: they may describe the next one, too.
  const [details, setDetails] = useState(NO_DETAILS);
  const [isExpanded, setExpanded] = useState(false);
  // The reset that goes with a save: it empties the details and folds them. The title needs none,
  // since `useTitle` ties it to the file.
  const save = useSaveUpload(upload, () => {
    setDetails(NO_DETAILS);
    setExpanded(false);
  });
  // Both the empty area and the card pick through this one function, so a replacement takes the
  // same way as a first choice.
  const pick = () => act('pick', upload.pickFile);

  return (
    <View style={styles.form}>
      <View
        style={[styles.card, { backgroundColor: colors.card, borderColor: colors.border }]}
        testID="upload-form-card"
      >
        {!file && <ChooseArea onPress={pick} state={state} />}
        {file && (
          <Animated.View entering={reduceMotion ? undefined : FadeIn.duration(motion.standard)} style={styles.fields}>
            <FileCard onCancel={upload.clearUpload} onPress={pick} onRetry={upload.retry} state={state} />
            <UploadField
              editable={!isSaving}
              label={t('upload.episodeTitle')}
              maxLength={512}
              onChangeText={setTitle}
              required
              value={title}
            />
            <UploadDetailFields
              details={details}
              editable={!isSaving}
              isExpanded={isExpanded}
              onChange={setDetails}
              onToggle={() => setExpanded(!isExpanded)}
            />
            <AppButton
              disabled={step !== 'uploaded' || title.trim() === ''}
              label={t('upload.saveAndProcess')}
              loading={isSaving}
              onPress={() => save({ ...details, title })}
              testID="upload-submit"
              variant="accent"
            />
          </Animated.View>
        )}
        {platformCapabilities.computerUploadHandoff && <ComputerUpload />}
      </View>
      <RightsNotice text={t('upload.rightsNotice')} />
    </View>
  );
}

/** Each file begins with a title of its own. */
function useTitle(file: UploadAudioFile | null) {
  // Holds the typed text together with the file for which it was typed.
  const [typed, setTyped] = useState<{ file: UploadAudioFile | null; title: string } | null>(null);
  // Typed text counts only while its file is the current one, compared by identity. After 'My
  // talk' was typed for one file, a new file shows the title from its own name, and no file shows
  // an empty one. No effect has to reset anything, so an old title cannot flash up beside a new
  // file.
  const title = typed?.file === file ? typed.title : file ? getUploadTitle(file.name) : '';
  return [title, (text: string) => setTyped({ file, title: text })] as const;
}

const styles = StyleSheet.create({
  form: { gap: spacing.sm, paddingBottom: spacing.md },
  card: { borderRadius: radii.lg, borderWidth: StyleSheet.hairlineWidth, overflow: 'hidden' },
  fields: { gap: spacing.md, padding: spacing.md },
});
