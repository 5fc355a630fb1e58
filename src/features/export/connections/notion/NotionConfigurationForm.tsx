import DatabaseIcon from 'lucide-react-native/icons/database';
import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { api, apiClient } from '@/core/client/apiClient';
import { sendChange } from '@/core/client/lostAnswers';
import { useTranslation } from '@/locales/useTranslation';
import { AppText } from '@/ui/AppText';
import { AppButton } from '@/ui/Button';
import { OptionSelect } from '@/ui/controls/OptionSelect';
import { useAlertDialog } from '@/ui/dialogs/ConfirmDialogProvider';
import { paperSurface } from '@/ui/drawing/paperSurface';
import { QueryFeedback } from '@/ui/QueryFeedback';
import { SettingsSkeleton } from '@/ui/settings/SettingsSkeleton';
import { useAct } from '@/ui/tasks/useAct';
import { radii, spacing } from '@/ui/theme';
import { useAppTheme } from '@/ui/ThemeProvider';
import { useToast } from '@/ui/toast/ToastProvider';
import { showConnection } from '../shownConnections';
import { MappingField, NONE_OPTION_VALUE } from './MappingField';
import {
  buildNotionConfiguration,
  notionFields,
  parseNotionConfiguration,
  type NotionSide,
  type SideChoice,
} from './notionConfiguration';
import { useNotionSide } from './useNotionSide';

type NotionConfigurationFormProps = {
  /** As the service gave it. Later changes of this prop are ignored. */
  initialConfiguration: unknown;
  onSaved: () => void;
};

/** Chooses the Notion databases for episodes and clips, and which property takes what. */
export function NotionConfigurationForm({ initialConfiguration, onSaved }: NotionConfigurationFormProps) {
  const { t } = useTranslation();
  const { colors, isDark } = useAppTheme();
  const { data: databases, isError, refetch } = api.useQuery('get', '/api/user/connections/notion/databases');
  const stored = parseNotionConfiguration(initialConfiguration);
  const episode = useNotionSide('episode', stored, databases);
  const clip = useNotionSide('clip', stored?.clipConfig, databases);
  const { isSaving, save } = useSave(onSaved);

  if (!databases) {
    return isError ? <QueryFeedback error onRetry={() => void refetch()} /> : <SettingsSkeleton sections={2} />;
  }
  const options = Object.values(databases).map(({ id, title }) => ({ label: title, value: id }));
  return (
    <View style={[styles.card, paperSurface(colors.card, isDark)]} testID="notion-configuration">
      <View style={styles.texts}>
        <AppText accessibilityRole="header" variant="label">
          {t('connections.notionConfiguration')}
        </AppText>
        <AppText color="muted" variant="caption">
          {t('connections.notionConfigurationDescription')}
        </AppText>
      </View>
      {options.length === 0 ? (
        <QueryFeedback message={t('connections.notionNoDatabases')} />
      ) : (
        <>
          <ConfigurationSection title={t('connections.notionEpisodeDatabase')}>
            <DatabaseSelect
              onChange={episode.selectDatabase}
              options={options}
              title={t('connections.notionEpisodeDatabase')}
              value={episode.databaseId}
            />
            {episode.choice && <Mappings choice={episode.choice} onMap={episode.map} side="episode" />}
          </ConfigurationSection>
          <ConfigurationSection title={t('connections.notionClipDatabase')}>
            <DatabaseSelect
              onChange={(id) => (id === NONE_OPTION_VALUE ? clip.clear() : clip.selectDatabase(id))}
              options={[{ label: t('connections.none'), value: NONE_OPTION_VALUE }, ...options]}
              title={t('connections.notionClipDatabase')}
              value={clip.databaseId || NONE_OPTION_VALUE}
            />
            {clip.choice && <Mappings choice={clip.choice} onMap={clip.map} side="clip" />}
          </ConfigurationSection>
          <View style={styles.buttons}>
            <AppButton
              label={t('common.save')}
              loading={isSaving}
              onPress={() => save(episode.choice, clip.databaseId === '' ? 'none' : clip.choice)}
              size="small"
            />
            <AppButton label={t('common.retry')} onPress={() => void refetch()} size="small" variant="ghost" />
          </View>
        </>
      )}
    </View>
  );
}

function useSave(onSaved: () => void) {
  const { t } = useTranslation();
  const alert = useAlertDialog();
  const { act, running } = useAct();
  const toast = useToast();

  const save = (episode: SideChoice | null, clip: SideChoice | 'none' | null) => {
    if (!episode) return;
    const config = buildNotionConfiguration(episode, clip);
    if (!config) return alert({ title: t('connections.notionInvalidConfiguration') });
    act('save', async () => {
      await sendChange(
        () => apiClient.POST('/api/user/connections/config', { body: { config, provider: 'notion' } }),
        async () => {
          const { notion } = (await apiClient.GET('/api/user/connections')).data;
          return JSON.stringify(parseNotionConfiguration(notion?.config)) === JSON.stringify(config);
        },
      );
      await showConnection('notion', { config });
      onSaved();
      toast(t('connections.notionSaved'));
    });
  };
  return { isSaving: running.length > 0, save };
}

function ConfigurationSection({ title, children }: { title: string; children: ReactNode }) {
  const { colors } = useAppTheme();
  return (
    <View style={[styles.section, { borderColor: colors.border }]}>
      <AppText accessibilityRole="header" variant="label">
        {title}
      </AppText>
      {children}
    </View>
  );
}

type DatabaseSelectProps = {
  options: readonly { label: string; value: string }[];
  title: string;
  value: string;
  onChange: (id: string) => void;
};

const DatabaseSelect = (props: DatabaseSelectProps) => (
  <OptionSelect {...props} accessibilityLabel={props.title} icon={DatabaseIcon} />
);

type MappingsProps = {
  side: NotionSide;
  choice: SideChoice;
  onMap: (key: string, property: string | undefined) => void;
};

function Mappings({ side, choice: { database, mappings }, onMap }: MappingsProps) {
  const { t } = useTranslation();
  return notionFields[side].map(({ key, label, types }, index) => (
    <MappingField
      allowedTypes={types}
      database={database}
      key={key}
      label={t(`connections.notionFields.${label}`)}
      onChange={(property) => onMap(key, property)}
      required={index === 0}
      value={mappings[key]}
    />
  ));
}

const styles = StyleSheet.create({
  card: { borderRadius: radii.md, gap: spacing.md, padding: spacing.md },
  texts: { gap: spacing.xxs },
  section: { borderTopWidth: StyleSheet.hairlineWidth, gap: spacing.sm, paddingTop: spacing.md },
  buttons: { flexDirection: 'row', flexWrap: 'wrap', gap: spacing.xs },
});
