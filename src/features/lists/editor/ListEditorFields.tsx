import { StyleSheet, View } from 'react-native';
import type { UserList } from '@/core/client/records/lists';
import { useTranslation } from '@/locales/useTranslation';
import { AppText } from '@/ui/AppText';
import { AppTextInput } from '@/ui/AppTextInput';
import { AppButton } from '@/ui/Button';
import { SegmentedControl } from '@/ui/controls/SegmentedControl';
import { spacing } from '@/ui/theme';
import { ListNameLine } from './ListNameLine';

export type ListDraft = { name: string; description: string; icon: string; type: UserList['Type'] };

const NAME_MAX_LENGTH = 80;
const DESCRIPTION_MAX_LENGTH = 240;

type ListEditorFieldsProps = {
  draft: ListDraft;
  /** A list's kind is chosen once, as it is made. */
  hasTypes: boolean;
  isSaving: boolean;
  onChange: (fields: Partial<ListDraft>) => void;
  onChooseIcon: () => void;
  onSave: () => void;
};

export function ListEditorFields({ draft, hasTypes, isSaving, onChange, onChooseIcon, onSave }: ListEditorFieldsProps) {
  const { t } = useTranslation();
  return (
    <View style={styles.form}>
      {hasTypes && <TypeChoice onChange={(type) => onChange({ type })} value={draft.type} />}
      <View style={styles.field}>
        <AppText variant="label">{t('lists.name')}</AppText>
        <ListNameLine
          accessibilityLabel={t('lists.name')}
          icon={draft.icon}
          maxLength={NAME_MAX_LENGTH}
          onChangeText={(name) => onChange({ name })}
          onChooseIcon={onChooseIcon}
          placeholder={t('lists.namePlaceholder')}
          value={draft.name}
        />
      </View>
      <View style={styles.field}>
        <AppText variant="label">{t('lists.description')}</AppText>
        <AppTextInput
          accessibilityLabel={t('lists.description')}
          maxLength={DESCRIPTION_MAX_LENGTH}
          multiline
          onChangeText={(description) => onChange({ description })}
          placeholder={t('lists.descriptionPlaceholder')}
          style={styles.description}
          value={draft.description}
        />
      </View>
      <AppButton disabled={!draft.name.trim()} label={t('common.save')} loading={isSaving} onPress={onSave} />
    </View>
  );
}

function TypeChoice({ value, onChange }: { value: UserList['Type']; onChange: (type: UserList['Type']) => void }) {
  const { t } = useTranslation();
  const options = [
    { label: t('library.filters.episodes'), value: 'Episodes' },
    { label: t('library.filters.podcasts'), value: 'Podcasts' },
    { label: t('library.filters.clips'), value: 'Clips' },
  ] as const;
  const chosen = options.find((option) => option.value === value)!;
  return (
    <View style={styles.field}>
      <AppText variant="label">{t('lists.type')}</AppText>
      <SegmentedControl
        accessibilityLabel={`${t('lists.type')}: ${chosen.label}`}
        onChange={onChange}
        options={options}
        value={value}
      />
    </View>
  );
}

const styles = StyleSheet.create({
  form: { gap: spacing.md },
  field: { gap: spacing.xs },
  description: { minHeight: 112, textAlignVertical: 'top' },
});
