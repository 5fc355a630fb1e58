import ColumnsIcon from 'lucide-react-native/icons/columns-3';
import { StyleSheet, View } from 'react-native';
import type { NotionDatabase } from '@/core/client/records/connections';
import { useTranslation } from '@/locales/useTranslation';
import { AppText } from '@/ui/AppText';
import { OptionSelect } from '@/ui/controls/OptionSelect';
import { spacing } from '@/ui/theme';
import { includes } from './notionConfiguration';

/** Stands for no choice in a list of options. */
export const NONE_OPTION_VALUE = '__none__';

type MappingFieldProps = {
  label: string;
  required?: boolean;
  /** The types of properties that can take the field. */
  allowedTypes: readonly string[];
  database: NotionDatabase;
  /** The name of a property. */
  value: string | undefined;
  onChange: (property: string | undefined) => void;
};

/** Chooses the property of a Notion database that takes one field. */
export function MappingField({ label, required = false, allowedTypes, database, value, onChange }: MappingFieldProps) {
  const { t } = useTranslation();
  const properties = Object.values(database.properties)
    .filter(({ type }) => includes(allowedTypes, type))
    .map(({ name }) => ({ label: name, value: name }));
  return (
    <View style={styles.field}>
      <AppText color="muted" variant="caption">
        {required ? `${label} *` : label}
      </AppText>
      {properties.length === 0 ? (
        <AppText color="danger" variant="caption">
          {t('connections.notionNoCompatibleProperty')}
        </AppText>
      ) : (
        <OptionSelect
          accessibilityLabel={label}
          icon={ColumnsIcon}
          onChange={(chosen) => onChange(chosen === NONE_OPTION_VALUE ? undefined : chosen)}
          options={required ? properties : [{ label: t('connections.none'), value: NONE_OPTION_VALUE }, ...properties]}
          title={label}
          value={value ?? NONE_OPTION_VALUE}
        />
      )}
    </View>
  );
}

const styles = StyleSheet.create({ field: { gap: spacing.xxs } });
