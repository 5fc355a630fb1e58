/*
 * Lets the user choose a destination and its options for an export that follows an episode's
 * processing, then submits the request. The options live in one hook with a group for each
 * destination, and the chosen target decides which group is shown. The account's connections are
 * read alongside, because the submit button stays disabled until the target is known to be able to
 * receive. Submitting and leaving both work through the same sheet object.
 */
import SendIcon from 'lucide-react-native/icons/send';
import { StyleSheet, View } from 'react-native';
import { api } from '@/core/client/apiClient';
import type { UserConnections } from '@/core/client/records/connections';
import { useTranslation } from '@/locales/useTranslation';
import type { AppHref } from '@/navigation/routes';
import { AppText } from '@/ui/AppText';
import { AppButton } from '@/ui/Button';
import { SegmentedControl } from '@/ui/controls/SegmentedControl';
import { QueryFeedback } from '@/ui/QueryFeedback';
import { ExportSection } from '@/ui/rows/ExportCard';
import { BottomSheetStack } from '@/ui/sheet/BottomSheetStack';
import { radii, spacing } from '@/ui/theme';
import { useAppTheme } from '@/ui/ThemeProvider';
import {
  ExportTypeSection,
  LayoutSection,
  NotionContentSection,
  ReaderContentSection,
  ReaderLocationSection,
} from './options/ContentSections';
import { changeGroup, useEpisodeServiceExportOptions, type EpisodeServiceExportOptions } from './options/exportOptions';
import type { ProcessExportRequest } from './process/processExportRequest';
import { useProcessExport } from './process/useProcessExport';
import { useExportSheet } from './sheet/useExportSheet';

type ProcessExportSheetProps = { request: ProcessExportRequest; onClose: () => void };

type Target = EpisodeServiceExportOptions['target'];
/**
 * Sets the order of the segments. Each value is also part of the translation keys for its label
 * and for its notice when not ready.
 */
const targets: readonly Target[] = ['notion', 'reader', 'obsidian'];

/** Schedules an export that the service runs once the episode is processed. Mount it to open it. */
export function ProcessExportSheet({ request, onClose }: ProcessExportSheetProps) {
  const { t } = useTranslation();
  const sheet = useExportSheet(onClose);
  const [options, updateOptions] = useEpisodeServiceExportOptions();
  const { data: connections, isError, refetch } = api.useQuery('get', '/api/user/connections');
  // The same wording serves as the sheet's title, the button's label and the action label given to
  // the export hook, so the three agree.
  const title = t(request.mode === 'process' ? 'processExport.processAction' : 'processExport.whenReadyAction');
  const { isBusy, submit } = useProcessExport({ actionLabel: title, options, request, sheet });
  const { target } = options;
  // False while the connections load, too. The button is then disabled but no notice appears, as
  // that needs connections that were read and found lacking.
  const isReady = connections !== undefined && canReceive(connections, target);

  const description = (
    <AppText color="muted" variant="caption">
      {t('processExport.description', { title: request.title })}
    </AppText>
  );
  // A failed read shows a retry only when there are no connections at all; after a failed refresh
  // the earlier ones still decide. Changing the target copies the rest of the options, so what was
  // set for one destination is still there on returning to it.
  const content = (
    <View style={styles.sections}>
      <ExportSection title={t('processExport.destination')}>
        <SegmentedControl
          accessibilityLabel={t('processExport.destination')}
          onChange={(chosen) => updateOptions((current) => ({ ...current, target: chosen }))}
          options={targets.map((value) => ({ label: t(`processExport.destinations.${value}`), value }))}
          value={target}
        />
        <AppText color="muted" variant="caption">
          {t('processExport.originalLanguage')}
        </AppText>
      </ExportSection>
      <TargetOptions onChange={updateOptions} options={options} />
      {!connections && isError && <QueryFeedback error onRetry={() => void refetch()} />}
      {connections && !isReady && <NotReadyNotice onOpen={sheet.openAfterClose} target={target} />}
      <ScheduleButton disabled={!isReady} isBusy={isBusy} label={title} onPress={submit} />
    </View>
  );
  // The stack has a single page, so `renderPage` ignores its key and no back handler is passed.
  return (
    <BottomSheetStack
      maxHeight="88%"
      onClose={sheet.dismiss}
      onClosed={sheet.handleClosed}
      path={['options']}
      renderPage={() => ({ content, description, title })}
      testID="process-export"
      visible={sheet.visible}
    />
  );
}

/** Notion also needs a database to write into. */
function canReceive({ notion, obsidian, readwise }: UserConnections, target: Target): boolean {
  // The switch covers each Target without a default, so the compiler objects to the missing return
  // when a new target is added.
  switch (target) {
    case 'notion':
      // A key alone isn't enough: with `hasAK` true and `config` null this gives false, so the
      // notice shows and the button stays disabled. The loose comparison treats an undefined
      // `config` the same way.
      return notion?.hasAK === true && notion.config != null;
    case 'obsidian':
      return obsidian?.hasAK === true;
    case 'reader':
      // The target is called `reader`, but its key is kept under the Readwise connection.
      return readwise?.hasAK === true;
  }
}

type TargetOptionsProps = {
  options: EpisodeServiceExportOptions;
  /**
   * Taken from the hook's own return type, so the sections always accept exactly what its updater
   * accepts.
   */
  onChange: ReturnType<typeof useEpisodeServiceExportOptions>[1];
};

function TargetOptions({ options: { notion, obsidian, reader, target }, onChange }: TargetOptionsProps) {
  // Each helper is bound to one group, so a section passes only the fields it changes and can't
  // touch another destination's options.
  const changeReader = (fields: Partial<typeof reader>) => onChange(changeGroup('reader', fields));
  const changeObsidian = (fields: Partial<typeof obsidian>) => onChange(changeGroup('obsidian', fields));
  switch (target) {
    case 'notion':
      return <NotionContentSection onChange={(fields) => onChange(changeGroup('notion', fields))} options={notion} />;
    case 'reader':
      return (
        <>
          <ReaderLocationSection onChange={changeReader} options={reader} />
          <ReaderContentSection onChange={changeReader} options={reader} />
        </>
      );
    case 'obsidian':
      // The layout choices apply only to the `document` type. Switching to another type hides them
      // without resetting their values.
      return (
        <>
          <ExportTypeSection
            isForObsidian
            onChange={(exportType) => changeObsidian({ exportType })}
            value={obsidian.exportType}
          />
          {obsidian.exportType === 'document' && <LayoutSection onChange={changeObsidian} options={obsidian} />}
        </>
      );
  }
}

/**
 * Opening the connections goes through the sheet's `openAfterClose`, passed in as `onOpen`, rather
 * than straight to the router.
 */
function NotReadyNotice({ onOpen, target }: { onOpen: (href: AppHref) => void; target: Target }) {
  const { t } = useTranslation();
  const { colors } = useAppTheme();
  return (
    <View style={[styles.notice, { borderColor: colors.border }]}>
      <AppText color="danger" variant="caption">
        {t(`processExport.notReady.${target}`)}
      </AppText>
      <AppButton label={t('clipExport.openConnections')} onPress={() => onOpen('/connections')} variant="secondary" />
    </View>
  );
}

type ScheduleButtonProps = { disabled: boolean; isBusy: boolean; label: string; onPress: () => void };

/**
 * `disabled` says that the target can't receive yet, `isBusy` that a request is under way; the
 * button shows them differently.
 */
function ScheduleButton({ disabled, isBusy, label, onPress }: ScheduleButtonProps) {
  const { colors } = useAppTheme();
  return (
    <View style={[styles.footer, { borderColor: colors.border }]}>
      <AppButton
        disabled={disabled}
        icon={SendIcon}
        label={label}
        loading={isBusy}
        onPress={onPress}
        testID="process-export-submit"
      />
    </View>
  );
}

const styles = StyleSheet.create({
  sections: { gap: spacing.md, paddingBottom: spacing.md, paddingHorizontal: spacing.md },
  notice: { borderRadius: radii.md, borderWidth: StyleSheet.hairlineWidth, gap: spacing.sm, padding: 14 },
  footer: { borderTopWidth: StyleSheet.hairlineWidth, paddingTop: spacing.md },
});
