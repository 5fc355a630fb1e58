/*
 * Lists the apps that are connected to the account and lets the listener disconnect them one at a
 * time. The section picks between the list, an empty state, an error with a retry and a skeleton,
 * all from one query. Disconnecting asks first, then deletes on the server, then drops the app
 * from the held reply of that same query and reads it again. The rows hold no state:
 * `ConnectedApps` tells each one whether its app is being disconnected.
 */
import ArrowUpRightIcon from 'lucide-react-native/icons/arrow-up-right';
import PlugZapIcon from 'lucide-react-native/icons/plug-zap';
import UnplugIcon from 'lucide-react-native/icons/unplug';
import { StyleSheet, View } from 'react-native';
import { api, apiClient } from '@/core/client/apiClient';
import { changeHeld } from '@/core/client/heldReplies';
import { sendChange } from '@/core/client/lostAnswers';
import { queryClient } from '@/core/client/queryClient';
import { getQueryKey, readAgain } from '@/core/client/queryKeys';
import type { RecordId } from '@/core/client/records/common';
import type { ConnectedApp } from '@/core/client/records/connections';
import { useFormattingLocale } from '@/core/language/LanguageProvider';
import { DOCS_URL } from '@/core/links/siteLinks';
import { runtimeConfig } from '@/core/runtimeConfig';
import { McpClientIcon } from '@/features/cards/brands/McpClientIcon';
import { useTranslation } from '@/locales/useTranslation';
import { openBrowserAsync } from '@/platform/webBrowser';
import { AppText } from '@/ui/AppText';
import { AppButton } from '@/ui/Button';
import { formatMediumDate } from '@/ui/dates';
import { useConfirmDialog } from '@/ui/dialogs/ConfirmDialogProvider';
import { QueryFeedback } from '@/ui/QueryFeedback';
import { EmptyGroup } from '@/ui/settings/EmptyGroup';
import { SettingsSection } from '@/ui/settings/SettingsSection';
import { PlaceholderGroup, SmallButtonBlock } from '@/ui/skeleton/placeholderParts';
import { Skeleton, SkeletonTextLine } from '@/ui/skeleton/Skeleton';
import { useAct } from '@/ui/tasks/useAct';
import { radii, spacing } from '@/ui/theme';
import { useAppTheme } from '@/ui/ThemeProvider';

/** The AI apps that may read the listener's account. */
export function ConnectedAppsSection() {
  const { t } = useTranslation();
  // Data is looked at before the error, so a list that is already there stays on screen when a
  // later read fails. The error shows when there is nothing to list, and the skeleton when there
  // is neither data nor an error.
  const { data: apps, isError, refetch } = api.useQuery('get', '/api/user/mcp/connected-apps');
  return (
    <SettingsSection
      description={t('connections.connectedApps.description')}
      framed={false}
      title={t('connections.connectedApps.title')}
    >
      {apps ? (
        apps.length > 0 ? (
          <ConnectedApps apps={apps} />
        ) : (
          <NoConnectedApps />
        )
      ) : isError ? (
        <QueryFeedback error onRetry={() => void refetch()} />
      ) : (
        <ConnectedAppsSkeleton />
      )}
    </SettingsSection>
  );
}

/**
 * Expects at least one app, as the section shows the empty state for an empty list.
 */
function ConnectedApps({ apps }: { apps: readonly ConnectedApp[] }) {
  const { t } = useTranslation();
  const { colors } = useAppTheme();
  // Tasks are keyed by the id of the app, so that just the row being disconnected shows as busy.
  const { act, running } = useAct<RecordId>();
  const confirm = useConfirmDialog();

  // Builds the question and the work and hands both to `act`, with a title for the case that it
  // fails.
  const revoke = ({ clientName: name, id }: ConnectedApp) => {
    // Passed on as a function, so the dialog opens when `act` calls it and not while the task is
    // being put together.
    const ask = () =>
      confirm({
        title: t('connections.connectedApps.disconnectTitle', { name }),
        description: t('connections.connectedApps.disconnectDescription', { name }),
        confirmLabel: t('connections.disconnect'),
        destructive: true,
      });
    const disconnect = async () => {
      // The second function reads the list afresh and looks for the id. An app that is gone counts
      // as disconnected, even if the answer to the delete never arrived.
      await sendChange(
        () => apiClient.DELETE('/api/user/mcp/connected-apps/{id}', { params: { path: { id } } }),
        async () => !(await apiClient.GET('/api/user/mcp/connected-apps')).data.some((app) => app.id === id),
      );
      // Takes the row away without waiting for the next read. It comes after the delete, so a
      // failed one leaves the app in the list.
      changeHeld('/api/user/mcp/connected-apps', (all) => all.filter((app) => app.id !== id));
      // Awaited, so the task lasts until the list has been read again and holds what the server
      // has.
      await readAgain(queryClient, getQueryKey('/api/user/mcp/connected-apps'));
    };
    act(id, disconnect, { ask, title: t('connections.connectedApps.disconnectFailed') });
  };
  // The first row gets no divider, because the frame already draws a line above it: three apps
  // have two dividers.
  return (
    <View style={[styles.apps, { backgroundColor: colors.card, borderColor: colors.border }]}>
      {apps.map((app, index) => (
        <ConnectedAppRow
          app={app}
          busy={running.includes(app.id)}
          divider={index > 0}
          key={app.id}
          onRevoke={() => revoke(app)}
        />
      ))}
    </View>
  );
}

/**
 * Exported because the skeleton of the whole page shows it too. Its two rows use the frame, tile
 * and divider styles of the real list, so that little moves when the apps arrive.
 */
export function ConnectedAppsSkeleton() {
  const { colors } = useAppTheme();
  return (
    <PlaceholderGroup accessible testID="connected-apps-skeleton">
      <View style={[styles.apps, { backgroundColor: colors.card, borderColor: colors.border }]}>
        {[0, 1].map((index) => (
          <View key={index} style={[styles.app, index > 0 && [styles.divider, { borderColor: colors.border }]]}>
            <View style={styles.heading}>
              <Skeleton style={styles.tile} />
              <View style={styles.texts}>
                <SkeletonTextLine variant="label" width="44%" />
                <SkeletonTextLine variant="caption" width="68%" />
              </View>
            </View>
            <SmallButtonBlock width={106} />
          </View>
        ))}
      </View>
    </PlaceholderGroup>
  );
}

/**
 * `divider` asks for a line above the row, and `onRevoke` opens the question rather than
 * disconnecting at once.
 */
type ConnectedAppRowProps = { app: ConnectedApp; busy: boolean; divider: boolean; onRevoke: () => void };

function ConnectedAppRow({ app, busy, divider, onRevoke }: ConnectedAppRowProps) {
  const { t } = useTranslation();
  const { colors } = useAppTheme();
  const locale = useFormattingLocale();
  // A date that can't be formatted is shown as it came, so the caption never has a gap.
  const format = (date: string) => formatMediumDate(date, locale) ?? date;
  const date = format(app.createdAt);
  // An app that was never used has null for `lastUsedAt` and gets just the date of its connection;
  // others get both dates. The button's spoken label adds the app's name, since several rows have
  // a button with the same visible text.
  return (
    <View style={[styles.app, divider && [styles.divider, { borderColor: colors.border }]]}>
      <View style={styles.heading}>
        <View style={[styles.tile, { backgroundColor: colors.cardSecondary }]}>
          <McpClientIcon brand={app.clientBrand} />
        </View>
        <View style={styles.texts}>
          <AppText variant="label">{app.clientName}</AppText>
          <AppText color="muted" variant="caption">
            {app.lastUsedAt === null
              ? t('connections.connectedApps.connectedOn', { date })
              : t('connections.connectedApps.connectedAndActive', { active: format(app.lastUsedAt), date })}
          </AppText>
        </View>
      </View>
      <AppButton
        accessibilityLabel={`${t('connections.disconnect')}, ${app.clientName}`}
        icon={UnplugIcon}
        iconSize={15}
        label={t('connections.disconnect')}
        loading={busy}
        onPress={onRevoke}
        size="small"
        style={styles.revoke}
        variant="outline"
      />
    </View>
  );
}

/**
 * Puts the address of the MCP server in the text, so that the listener can set up an app from
 * here.
 */
function NoConnectedApps() {
  const { t } = useTranslation();
  // Opening the guide goes through `act` as well, so that a browser that fails to open is handled
  // like other failed tasks.
  const { act } = useAct();
  return (
    <EmptyGroup
      description={t('connections.connectedApps.emptyDescription', { url: runtimeConfig.mcpServerUrl })}
      icon={PlugZapIcon}
      title={t('connections.connectedApps.emptyTitle')}
    >
      <AppButton
        icon={ArrowUpRightIcon}
        iconSize={15}
        label={t('connections.connectedApps.setupGuide')}
        onPress={() => act('guide', () => openBrowserAsync(`${DOCS_URL}/mcp`))}
        size="small"
        variant="ghost"
      />
    </EmptyGroup>
  );
}

/**
 * `overflow` cuts the rows off at the rounded corners of the frame. `flex` with a `minWidth` of 0
 * lets long app names wrap beside the tile instead of pushing out of the row.
 */
const styles = StyleSheet.create({
  apps: { borderRadius: radii.lg, borderWidth: StyleSheet.hairlineWidth, overflow: 'hidden' },
  app: { gap: spacing.sm, padding: spacing.md },
  divider: { borderTopWidth: StyleSheet.hairlineWidth },
  heading: { flexDirection: 'row', gap: spacing.sm },
  tile: { alignItems: 'center', borderRadius: 12, height: 40, justifyContent: 'center', width: 40 },
  texts: { flex: 1, gap: 2, minWidth: 0 },
  revoke: { alignSelf: 'flex-start' },
});
