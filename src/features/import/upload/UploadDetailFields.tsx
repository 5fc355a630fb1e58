/*
 * Draws the optional fields for a recording behind a row that folds them in and out, and exports
 * `UploadField`, the labelled input that the title uses as well. The values and the folded state
 * belong to the parent. A keystroke goes through `fieldFor` to `onChange` as a whole new set of
 * details, and the text changes on screen when the parent hands that set back.
 */
import ChevronDownIcon from 'lucide-react-native/icons/chevron-down';
import ChevronUpIcon from 'lucide-react-native/icons/chevron-up';
import { StyleSheet, View } from 'react-native';
import { Foldable } from '@/features/cards/Foldable';
import { useTranslation } from '@/locales/useTranslation';
import { AppPressable } from '@/ui/AppPressable';
import { AppText } from '@/ui/AppText';
import { AppTextInput, type AppTextInputProps } from '@/ui/AppTextInput';
import { spacing } from '@/ui/theme';
import { useAppTheme } from '@/ui/ThemeProvider';
import type { UploadDetails } from './audioUpload';

/**
 * The title is left out because the form keeps it apart: it belongs to one file, while these
 * details may outlast it.
 */
export type MoreDetails = Omit<UploadDetails, 'title'>;

type UploadDetailFieldsProps = {
  details: MoreDetails;
  editable: boolean;
  isExpanded: boolean;
  onToggle: () => void;
  onChange: (details: MoreDetails) => void;
};

/** What helps the service to understand a recording. Folded away until the listener wants it. */
export function UploadDetailFields({ details, editable, isExpanded, onToggle, onChange }: UploadDetailFieldsProps) {
  const { t } = useTranslation();
  const { colors } = useAppTheme();
  const ChevronIcon = isExpanded ? ChevronUpIcon : ChevronDownIcon;
  // Gives a field the props that tie it to one detail. The name is a key of `MoreDetails`, so a
  // misspelt one does not compile.
  const fieldFor = (name: keyof MoreDetails) => ({
    editable,
    // Copies the other details and replaces one: with keywords 'ice', typing 'Ann' as speakers
    // passes on both. The copy starts from the details of this render, so the parent must store
    // each change before the next one comes, or the earlier one is lost.
    onChangeText: (text: string) => onChange({ ...details, [name]: text }),
    value: details[name],
  });
  return (
    <View>
      <AppPressable
        accessibilityState={{ expanded: isExpanded }}
        onPress={onToggle}
        style={({ pressed }) => [styles.disclosure, pressed && styles.pressed]}
      >
        <View style={styles.texts}>
          <AppText variant="label">{t('upload.moreDetails')}</AppText>
          <AppText color="muted" variant="caption">
            {t('upload.detailsHint')}
          </AppText>
        </View>
        <ChevronIcon color={colors.muted} size={18} />
      </AppPressable>
      {isExpanded && (
        <Foldable unfolds>
          <View style={styles.fields}>
            <UploadField
              {...fieldFor('description')}
              label={t('upload.descriptionLabel')}
              maxLength={2000}
              multiline
              placeholder={t('upload.descriptionPlaceholder')}
            />
            <UploadField
              {...fieldFor('keywords')}
              label={t('upload.keywords')}
              maxLength={255}
              placeholder={t('upload.keywordsPlaceholder')}
            />
            <UploadField
              {...fieldFor('speakers')}
              label={t('upload.speakers')}
              maxLength={255}
              placeholder={t('upload.speakersPlaceholder')}
            />
          </View>
        </Foldable>
      )}
    </View>
  );
}

/**
 * An input with a visible label above it. `required` adds a star to that label and checks nothing:
 * whoever saves must test the value.
 */
export function UploadField({
  label,
  required = false,
  ...field
}: Omit<AppTextInputProps, 'style'> & { label: string; required?: boolean }) {
  // The accessibility label stands before the spread, so a caller can replace it, and it leaves
  // out the star. The style stands after the spread, so `multiline` alone decides between the tall
  // and the single-line look.
  return (
    <View style={styles.field}>
      <AppText variant="label">{required ? `${label} *` : label}</AppText>
      <AppTextInput accessibilityLabel={label} {...field} style={field.multiline ? styles.manyLines : styles.oneLine} />
    </View>
  );
}

const styles = StyleSheet.create({
  disclosure: { alignItems: 'center', flexDirection: 'row', gap: spacing.sm, minHeight: 48 },
  texts: { flex: 1, gap: 2 },
  pressed: { opacity: 0.64 },
  fields: { gap: spacing.md, paddingTop: spacing.md },
  field: { gap: spacing.xs },
  manyLines: { minHeight: 104, textAlignVertical: 'top' },
  oneLine: { textAlignVertical: 'center' },
});
