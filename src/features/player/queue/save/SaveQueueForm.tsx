import { StyleSheet, View } from 'react-native';
import { ListNameLine } from '@/features/lists/editor/ListNameLine';
import { useTranslation } from '@/locales/useTranslation';
import { AppText } from '@/ui/AppText';
import { AppButton } from '@/ui/Button';
import { OptionSelect } from '@/ui/controls/OptionSelect';
import { SegmentedControl } from '@/ui/controls/SegmentedControl';
import { QueryFeedback } from '@/ui/QueryFeedback';
import { spacing, typography } from '@/ui/theme';
import { QUEUE_LIST_NAME_MAX_LENGTH, type SaveQueueModel } from './useSaveQueue';

type SaveQueueFormProps = { model: SaveQueueModel; onChooseIcon: () => void };

export function SaveQueueForm({ model, onChooseIcon }: SaveQueueFormProps) {
  const { t } = useTranslation();
  const { change, form } = model;
  return (
    <>
      <SegmentedControl
        accessibilityLabel={t('queue.saveMode')}
        onChange={(mode) => change({ mode })}
        options={[
          { label: t('queue.saveModes.create'), value: 'create' },
          { label: t('queue.saveModes.overwrite'), value: 'overwrite' },
        ]}
        value={form.mode}
      />
      {form.mode === 'create' ? <NewList model={model} onChooseIcon={onChooseIcon} /> : <KnownList model={model} />}
    </>
  );
}

function NewList({ model, onChooseIcon }: SaveQueueFormProps) {
  const { t } = useTranslation();
  const { change, form } = model;
  return (
    <>
      <View style={styles.field}>
        <View style={styles.labelLine}>
          <AppText variant="label">{t('queue.listName')}</AppText>
          <AppText color="muted" style={styles.counter} variant="caption">
            {`${form.name.length}/${QUEUE_LIST_NAME_MAX_LENGTH}`}
          </AppText>
        </View>
        <ListNameLine
          accessibilityLabel={t('queue.listName')}
          autoCapitalize="sentences"
          icon={form.icon}
          iconTestID="queue-list-icon-trigger"
          maxLength={QUEUE_LIST_NAME_MAX_LENGTH}
          onChangeText={(name) => change({ name })}
          onChooseIcon={onChooseIcon}
          placeholder={t('queue.listNamePlaceholder')}
          value={form.name}
        />
      </View>
      <AppText color="muted" style={styles.summary} variant="caption">
        {t('queue.saveCreateSummary', { count: model.count })}
      </AppText>
      <AppButton disabled={!model.canSave} label={t('queue.save')} loading={model.saving} onPress={model.save} />
    </>
  );
}

function KnownList({ model }: { model: SaveQueueModel }) {
  const { t } = useTranslation();
  return (
    <>
      <View style={styles.field}>
        <AppText variant="label">{t('queue.overwriteList')}</AppText>
        <ListChoice model={model} />
      </View>
      <AppText color="muted" style={styles.summary} variant="caption">
        {t('queue.saveOverwriteSummary', { count: model.count })}
      </AppText>
      <AppButton
        disabled={!model.canSave}
        label={t('queue.overwrite')}
        loading={model.saving}
        onPress={model.save}
        variant="destructive"
      />
    </>
  );
}

function ListChoice({ model: { change, lists, selected } }: { model: SaveQueueModel }) {
  const { t } = useTranslation();
  if (lists.isError) return <QueryFeedback error onRetry={() => void lists.refetch()} />;
  if (!lists.data?.length) {
    return (
      <AppText color="muted" variant="caption">
        {t(lists.data ? 'lists.noEpisodeLists' : 'common.loading')}
      </AppText>
    );
  }
  return (
    <OptionSelect
      accessibilityLabel={t('queue.overwriteList')}
      onChange={(value) => change({ listId: Number(value) })}
      options={lists.data.map(({ Id, Name }) => ({ label: Name, value: String(Id) }))}
      presentation="sheet"
      surface="card"
      title={t('queue.overwriteSelectPlaceholder')}
      value={selected ? String(selected.Id) : ''}
    />
  );
}

const styles = StyleSheet.create({
  field: { gap: spacing.xs },
  labelLine: { alignItems: 'baseline', flexDirection: 'row', justifyContent: 'space-between' },
  counter: { fontVariant: ['tabular-nums'] },
  summary: { fontFamily: typography.body },
});
