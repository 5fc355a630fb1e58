import { StyleSheet, useWindowDimensions, View } from 'react-native';
import type { LanguageValue } from '@/core/client/records/common';
import type { TranslationStatusMap } from '@/core/client/records/episodes';
import { getLocalLanguageName } from '@/core/language/languageLabel';
import {
  getTranslationLanguage,
  translationLanguages,
  type TranslationLanguage,
} from '@/core/settings/translationLanguages';
import { useTranslation } from '@/locales/useTranslation';
import { AppText } from '@/ui/AppText';
import { getTranslationAddGridColumns } from '@/ui/layout/narrowForms';
import { ExportCard, ExportCardDivider, ExportSection } from '@/ui/rows/ExportCard';
import { ExportOptionRow } from '@/ui/rows/ExportRows';
import { useTextScale } from '@/ui/textSize';
import { spacing } from '@/ui/theme';
import { RequestTranslationTile } from './RequestTranslationTile';
import { TranslationLanguageRow } from './TranslationLanguageRow';
import type { TranslationStatus } from './useEpisodeTranslations';

/** Stands for the episode's own text wherever a language is chosen. */
export const ORIGINAL = 'Original';
export type ReadingLanguage = LanguageValue | typeof ORIGINAL;

export type TranslationSheetContentProps = {
  activeLanguage: ReadingLanguage;
  episodeLanguage?: string | null;
  statuses?: TranslationStatusMap;
  requestingLanguage: LanguageValue | null;
  signedIn: boolean;
  /** A downloaded episode may have a translation alone. */
  originalAvailable?: boolean;
  translationOnly?: boolean;
  translationOnlyDisabled?: boolean;
  onActivate: (language: ReadingLanguage) => void;
  onRequest?: (language: LanguageValue) => void;
  onTranslationOnlyChange?: (translationOnly: boolean) => void;
};

/** The languages in which an episode can be read, how far each has come, and those that can be asked for. */
export function TranslationSheetContent(props: TranslationSheetContentProps) {
  const { activeLanguage, episodeLanguage, statuses = {}, originalAvailable = true, signedIn, onRequest } = props;
  const candidates = translationLanguages.filter(({ value }) => value !== episodeLanguage);
  const requestable = candidates.filter(({ value }) => !statuses[value]);
  return (
    <View style={styles.sections}>
      {originalAvailable && props.onTranslationOnlyChange && activeLanguage !== ORIGINAL && (
        <DisplaySection {...props} onChange={props.onTranslationOnlyChange} />
      )}
      <AvailableSection
        {...props}
        languages={candidates.flatMap((language) => {
          const status = statuses[language.value];
          return status ? { language, status } : [];
        })}
        originalAvailable={originalAvailable}
      />
      {signedIn && onRequest && requestable.length > 0 && (
        <RequestSection languages={requestable} onRequest={onRequest} requestingLanguage={props.requestingLanguage} />
      )}
    </View>
  );
}

type DisplaySectionProps = Pick<TranslationSheetContentProps, 'translationOnly' | 'translationOnlyDisabled'> & {
  onChange: (translationOnly: boolean) => void;
};

function DisplaySection({ translationOnly = false, translationOnlyDisabled = false, onChange }: DisplaySectionProps) {
  const { t } = useTranslation();
  return (
    <ExportSection title={t('translation.displaySection')}>
      <ExportCard>
        <ExportOptionRow
          accessibilityLabel={t('translation.showTranslationOnly')}
          disabled={translationOnlyDisabled}
          label={t('translation.readingMode')}
          onChange={(mode) => onChange(mode === 'only')}
          options={[
            { label: t('translation.modeBilingual'), value: 'bilingual' },
            { label: t('translation.modeOnly'), value: 'only' },
          ]}
          value={translationOnly ? 'only' : 'bilingual'}
        />
        {translationOnlyDisabled && (
          <>
            <ExportCardDivider />
            <AppText color="muted" style={styles.note} variant="caption">
              {t('settings.accountSettingsUnavailable')}
            </AppText>
          </>
        )}
      </ExportCard>
    </ExportSection>
  );
}

type AvailableSectionProps = TranslationSheetContentProps & {
  languages: { language: TranslationLanguage; status: TranslationStatus }[];
};

function AvailableSection({
  activeLanguage,
  episodeLanguage,
  languages,
  originalAvailable,
  onActivate,
  onRequest,
  requestingLanguage,
}: AvailableSectionProps) {
  const { t } = useTranslation();
  const readyCount = languages.filter(({ status }) => status.status === 'done').length + (originalAvailable ? 1 : 0);
  const isOriginal = activeLanguage === ORIGINAL;

  const describe = ({ value, displayName }: TranslationLanguage, { status }: TranslationStatus) => {
    if (status === 'failed') return t('translation.failedShort');
    if (status !== 'done') return undefined;
    const localName = getLocalLanguageName(value);
    if (localName !== displayName) return localName;
    return value === activeLanguage ? t('translation.active') : t('translation.ready');
  };
  const getAction = (value: LanguageValue, { status }: TranslationStatus) => {
    if (requestingLanguage !== null) return undefined;
    if (status === 'done') return value === activeLanguage ? undefined : () => onActivate(value);
    return status === 'failed' && onRequest ? () => onRequest(value) : undefined;
  };

  return (
    <ExportSection
      title={t('translation.availableSection')}
      trailing={readyCount > 0 ? t('translation.readyCount', { count: readyCount }) : undefined}
    >
      <ExportCard>
        {originalAvailable && (
          <TranslationLanguageRow
            description={episodeLanguage ? getLocalLanguageName(episodeLanguage) : undefined}
            label={t('translation.originalLanguage')}
            onPress={isOriginal ? undefined : () => onActivate(ORIGINAL)}
            selected={isOriginal}
            shortLabel={(episodeLanguage && getTranslationLanguage(episodeLanguage)?.shortLabel) || 'OR'}
          />
        )}
        {languages.map(({ language, status }, index) => (
          <TranslationLanguageRow
            description={describe(language, status)}
            key={language.value}
            label={language.displayName}
            onPress={getAction(language.value, status)}
            requesting={requestingLanguage === language.value}
            selected={activeLanguage === language.value && status.status === 'done'}
            separated={originalAvailable || index > 0}
            shortLabel={language.shortLabel}
            status={status}
          />
        ))}
      </ExportCard>
      {languages.length === 0 && (
        <AppText color="muted" variant="caption">
          {t('translation.noTranslations')}
        </AppText>
      )}
    </ExportSection>
  );
}

type RequestSectionProps = Pick<TranslationSheetContentProps, 'requestingLanguage'> & {
  languages: TranslationLanguage[];
  onRequest: (language: LanguageValue) => void;
};

function RequestSection({ languages, requestingLanguage, onRequest }: RequestSectionProps) {
  const { t } = useTranslation();
  const columns = getTranslationAddGridColumns(useWindowDimensions().width, useTextScale());
  const rows = Array.from({ length: Math.ceil(languages.length / columns) }, (_, row) =>
    languages.slice(row * columns, (row + 1) * columns),
  );
  return (
    <ExportSection
      title={t('translation.requestSection')}
      trailing={t('translation.moreCount', { count: languages.length })}
    >
      <View style={styles.grid}>
        {rows.map((row) => (
          <View key={row.map(({ value }) => value).join('-')} style={styles.gridRow}>
            {row.map((language) => (
              <View key={language.value} style={styles.cell}>
                <RequestTranslationTile
                  disabled={requestingLanguage !== null}
                  language={language}
                  onPress={() => onRequest(language.value)}
                  requesting={requestingLanguage === language.value}
                />
              </View>
            ))}
            {row.length < columns && <View style={styles.cell} />}
          </View>
        ))}
      </View>
    </ExportSection>
  );
}

const styles = StyleSheet.create({
  cell: { flex: 1 },
  grid: { gap: 7 },
  gridRow: { flexDirection: 'row', gap: 7 },
  note: { paddingHorizontal: 14, paddingVertical: spacing.sm },
  sections: { gap: spacing.md },
});
