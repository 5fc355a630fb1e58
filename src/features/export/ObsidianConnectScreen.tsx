/*
 * Lets a signed-in user grant the Obsidian plugin access, using the vault, challenge and state
 * that came with the link. Pressing authorize trades the challenge for a code, which is then
 * carried back to the vault through an Obsidian link. The code also stays on the page, to be
 * opened by hand or copied, in case the automatic return doesn't happen. Signed-out users are sent
 * to sign in first.
 */
import { useRouter } from 'expo-router';
import ExternalLinkIcon from 'lucide-react-native/icons/external-link';
import { StyleSheet, View } from 'react-native';
import { api } from '@/core/client/apiClient';
import { openNativeAppUrl } from '@/core/links/openNativeAppUrl';
import { useAuth } from '@/core/session/AuthProvider';
import { ObsidianIcon } from '@/features/cards/brands/ExportBrandIcons';
import { useTranslation } from '@/locales/useTranslation';
import { usePageParams, type PageParams } from '@/navigation/usePageParams';
import { useOpenAboveTabs } from '@/navigation/useOpenAboveTabs';
import { AppText } from '@/ui/AppText';
import { AppButton } from '@/ui/Button';
import { getUserFacingMessage } from '@/ui/dialogs/getUserFacingMessage';
import { QueryFeedback } from '@/ui/QueryFeedback';
import { useAct, type PressedPage } from '@/ui/tasks/useAct';
import { radii, spacing, typography } from '@/ui/theme';
import { useAppTheme } from '@/ui/ThemeProvider';
import { ConnectionFrame } from './connections/ConnectionFrame';
import { CopyCodeButton } from './connections/CopyCodeButton';

/** A parameter that comes twice counts as missing. */
const readParam = (value: PageParams[string]) => (typeof value === 'string' && value.trim()) || null;

/** Leads back into the vault, whose plugin redeems the code. */
const buildObsidianCallbackUrl = (code: string, state: string | null): string =>
  `obsidian://sonivex-auth?${new URLSearchParams({ code, ...(state !== null && { state }) })}`;

/** Opened by the Obsidian plugin, which wants to fetch notes from the listener's account. */
export function ObsidianConnectScreen() {
  const { t } = useTranslation();
  const router = useRouter();
  const signedIn = useAuth().user !== null;
  const params = usePageParams();
  // Blank or repeated values become null here, so the description falls back to the text that
  // names no vault.
  const vault = readParam(params.vault);
  return (
    <ConnectionFrame icon={ObsidianIcon} testID="obsidian-connect" title={t('connections.obsidianConnectTitle')}>
      <AppText color="muted" style={styles.centred}>
        {vault
          ? t('connections.obsidianConnectVaultDescription', { vault })
          : t('connections.obsidianConnectDescription')}
      </AppText>
      {signedIn ? (
        <Pairing challenge={readParam(params.challenge)} state={readParam(params.state)} vaultName={vault} />
      ) : (
        <>
          <AppText color="muted" style={styles.centred} variant="caption">
            {t('connections.signInDescription')}
          </AppText>
          <AppButton label={t('common.signIn')} onPress={() => router.push('/sign-in')} />
        </>
      )}
    </ConnectionFrame>
  );
}

type PairingProps = { challenge: string | null; state: string | null; vaultName: string | null };

function Pairing({ challenge, state, vaultName }: PairingProps) {
  const { t } = useTranslation();
  const openAboveTabs = useOpenAboveTabs();
  const { act } = useAct();
  // The mutation's own state drives the page: `isPending` the button, `error` the notice above it,
  // and `data` the switch to the code.
  const { data, error, isPending, mutateAsync } = api.useMutation('post', '/api/user/connections/obsidian/authorize');
  // Two conditions guard the automatic return. Without a state no link is opened, and
  // `page.isOver()` is asked only after the request, because the user may have left while it ran;
  // opening Obsidian then would pull them out of whatever they are doing.
  const authorize = async (page: PressedPage) => {
    // Either value may be null, and both are sent as they are. A rejection ends the function here,
    // so no link is built without a code.
    const { code } = await mutateAsync({ body: { challenge, vaultName } });
    // The state tells that the plugin waits for the answer. Who has left finds the code here.
    if (state !== null && !page.isOver()) await openNativeAppUrl(buildObsidianCallbackUrl(code, state));
  };
  // Once there is a code, the authorize and cancel buttons give way to it, so this page can't
  // request a second one by another press.
  if (data) return <PairingCode code={data.code} state={state} />;
  return (
    <>
      {error !== null && (
        <QueryFeedback error message={getUserFacingMessage(error, t('connections.obsidianAuthorizeFailed'))} />
      )}
      <AppButton
        label={t('connections.obsidianAuthorizeAction')}
        loading={isPending}
        onPress={() => act('authorize', authorize, { tell: () => {} })} // the failure stands above
      />
      <AppButton label={t('common.cancel')} onPress={() => openAboveTabs('/connections')} variant="ghost" />
    </>
  );
}

/**
 * The open button works without a state too: the state is then left out of the query instead of
 * being sent as the text `null`. For the code `abc` the query is `code=abc`, and with the state
 * `x1` it becomes `code=abc&state=x1`. URLSearchParams escapes characters that would otherwise
 * break the query apart.
 */
function PairingCode({ code, state }: { code: string; state: string | null }) {
  const { t } = useTranslation();
  const { colors } = useAppTheme();
  return (
    <>
      <AppButton
        icon={ExternalLinkIcon}
        label={t('connections.obsidianOpenApp')}
        onPress={() => void openNativeAppUrl(buildObsidianCallbackUrl(code, state))}
      />
      <View style={[styles.box, { backgroundColor: colors.cardSecondary, borderColor: colors.border }]}>
        <AppText color="muted" variant="caption">
          {t('connections.obsidianFallbackCodeHint')}
        </AppText>
        <AppText selectable style={styles.code}>
          {code}
        </AppText>
      </View>
      <CopyCodeButton code={code} />
    </>
  );
}

/**
 * The code is selectable text as well as copyable by the button, hence a font size and line height
 * of its own.
 */
const styles = StyleSheet.create({
  box: { borderRadius: radii.md, borderWidth: StyleSheet.hairlineWidth, gap: spacing.xs, padding: spacing.md },
  centred: { textAlign: 'center' },
  code: { fontFamily: typography.semibold, fontSize: 13, lineHeight: 18 },
});
