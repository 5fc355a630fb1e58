/*
 * Shows the account's links to outside services and the apps connected to it, once someone is
 * signed in. A single read of the connections feeds the Notion, Readwise and Obsidian cards, which
 * also share one set of disconnect actions. Logseq gets a plain card that needs neither. The first
 * load shows a skeleton, and a failed read offers a retry.
 */
import { api } from '@/core/client/apiClient';
import { useAuth } from '@/core/session/AuthProvider';
import { LogseqIcon } from '@/features/cards/brands/ExportBrandIcons';
import { useTranslation } from '@/locales/useTranslation';
import { QueryFeedback } from '@/ui/QueryFeedback';
import { SettingsSection } from '@/ui/settings/SettingsSection';
import { YouModalPageBody } from '@/ui/settings/YouModalPageBody';
import { SignInPrompt } from '@/ui/signedOut/SignInPrompt';
import { useAppTheme } from '@/ui/ThemeProvider';
import { ConnectedAppsSection } from './connections/ConnectedAppsSection';
import { ConnectionCard } from './connections/ConnectionCard';
import { ConnectionsSkeleton } from './connections/ConnectionsSkeleton';
import { NotionConnection } from './connections/NotionConnection';
import { ObsidianConnection } from './connections/ObsidianConnection';
import { ReadwiseConnection } from './connections/ReadwiseConnection';
import { useDisconnect } from './connections/useDisconnect';

/** Where exports can go, and which apps may read the account: a page of the You modal. */
export function ConnectionsScreen() {
  const { t } = useTranslation();
  // Connections mounts only for a signed-in user, so its request isn't made while the sign-in
  // prompt shows.
  const signedIn = useAuth().user !== null;
  return (
    <YouModalPageBody testID="screen-connections">
      {signedIn ? <Connections /> : <SignInPrompt description={t('connections.signInDescription')} />}
    </YouModalPageBody>
  );
}

function Connections() {
  const { t } = useTranslation();
  const { data: connections, isError, refetch } = api.useQuery('get', '/api/user/connections');
  const actions = useDisconnect();
  const failure = isError && <QueryFeedback error onRetry={() => void refetch()} />;
  // Without data there are two cases: a failed read gives the retry notice, while a read still
  // under way makes `failure` false and falls through to the skeleton.
  if (!connections) return failure || <ConnectionsSkeleton />;
  // Spread into three cards, so each gets the same disconnect actions and the same connections.
  const card = { ...actions, connections };
  return (
    <>
      {/* The cards stay: they may hold a token or choices that aren't saved yet. */}
      {failure}
      <SettingsSection framed={false} title={t('connections.knowledgeTools')}>
        <NotionConnection {...card} />
        <ReadwiseConnection {...card} />
        <ObsidianConnection {...card} />
        <LogseqConnection />
      </SettingsSection>
      <ConnectedAppsSection />
    </>
  );
}

function LogseqConnection() {
  const { t } = useTranslation();
  const { colors } = useAppTheme();
  return (
    <ConnectionCard
      description={t('connections.noConnectionRequired')}
      icon={<LogseqIcon color={colors.foreground} size={20} />}
      name="Logseq"
      statusLabel={t('connections.builtIn')}
    />
  );
}
