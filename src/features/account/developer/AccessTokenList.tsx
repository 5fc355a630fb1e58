import BanIcon from 'lucide-react-native/icons/ban';
import CircleCheckIcon from 'lucide-react-native/icons/circle-check';
import KeyIcon from 'lucide-react-native/icons/key-round';
import TrashIcon from 'lucide-react-native/icons/trash-2';
import { StyleSheet, View } from 'react-native';
import type { AccessToken } from '@/core/client/records/account';
import { useFormattingLocale } from '@/core/language/LanguageProvider';
import { useTranslation } from '@/locales/useTranslation';
import { AppText } from '@/ui/AppText';
import { AppButton } from '@/ui/Button';
import { StatusPill, StatusPillSkeleton } from '@/ui/controls/StatusPill';
import { formatMediumDate } from '@/ui/dates';
import { PRIMARY_ACTIONS_STACK_FONT_SCALE } from '@/ui/layout/narrowForms';
import { SettingsGroup } from '@/ui/settings/SettingsGroup';
import { PlaceholderGroup, SmallButtonBlock } from '@/ui/skeleton/placeholderParts';
import { Skeleton, SkeletonTextLine } from '@/ui/skeleton/Skeleton';
import { useTextScale } from '@/ui/textSize';
import { spacing, typography } from '@/ui/theme';
import { useAppTheme } from '@/ui/ThemeProvider';
import { useAccessTokenActions, type AccessTokenActions } from './useAccessTokenActions';

export function AccessTokenList({ tokens }: { tokens: readonly AccessToken[] }) {
  const actions = useAccessTokenActions();
  return (
    <SettingsGroup>
      {tokens.map((token, index) => (
        <AccessTokenRow actions={actions} divider={index > 0} key={token.Id} token={token} />
      ))}
    </SettingsGroup>
  );
}

export const AccessTokenListSkeleton = () => (
  <PlaceholderGroup accessible testID="access-token-list-skeleton">
    <SettingsGroup>
      <AccessTokenRowSkeleton divider={false} />
      <AccessTokenRowSkeleton divider />
    </SettingsGroup>
  </PlaceholderGroup>
);

function AccessTokenRowSkeleton({ divider }: { divider: boolean }) {
  const { colors } = useAppTheme();
  return (
    <View style={[styles.row, divider && [styles.divider, { borderColor: colors.border }]]}>
      <View style={styles.heading}>
        <Skeleton style={styles.tile} />
        <View style={styles.texts}>
          <SkeletonTextLine variant="label" width="46%" />
          <SkeletonTextLine variant="caption" width="58%" />
        </View>
        <StatusPillSkeleton width={64} />
      </View>
      <View style={styles.footer}>
        <SkeletonTextLine style={styles.masked} variant="caption" width={100} />
        <SmallButtonBlock width={88} />
      </View>
    </View>
  );
}

type AccessTokenRowProps = { token: AccessToken; actions: AccessTokenActions; divider: boolean };

function AccessTokenRow({ token, actions, divider }: AccessTokenRowProps) {
  const { t } = useTranslation();
  const { colors } = useAppTheme();
  const locale = useFormattingLocale();
  const { Active: isActive, CreatedAt: createdAt } = token;
  // Large text leaves the name no room beside the status.
  const isStacked = useTextScale() >= PRIMARY_ACTIONS_STACK_FONT_SCALE;
  const status = (
    <StatusPill
      label={t(isActive ? 'developer.tokens.active' : 'developer.tokens.disabled')}
      showDot={isActive}
      tone={isActive ? 'success' : 'neutral'}
    />
  );
  return (
    <View style={[styles.row, divider && [styles.divider, { borderColor: colors.border }]]}>
      <View style={styles.heading}>
        <View
          aria-hidden
          style={[styles.tile, { backgroundColor: isActive ? colors.accentSoft : colors.cardSecondary }]}
        >
          <KeyIcon color={isActive ? colors.accent : colors.muted} size={18} />
        </View>
        <View style={styles.texts}>
          <AppText numberOfLines={1} variant="label">
            {token.Name || t('developer.tokens.untitled')}
          </AppText>
          <AppText color="muted" variant="caption">
            {t('developer.tokens.createdOn', { date: formatMediumDate(createdAt, locale) ?? createdAt })}
          </AppText>
          {isStacked && status}
        </View>
        {!isStacked && status}
      </View>
      <View style={styles.footer}>
        <AppText color="muted" numberOfLines={1} style={styles.masked} variant="caption">
          {token.MaskedToken}
        </AppText>
        <AccessTokenButtons actions={actions} token={token} />
      </View>
    </View>
  );
}

function AccessTokenButtons({ token, actions }: { token: AccessToken; actions: AccessTokenActions }) {
  const { t } = useTranslation();
  const { isBusy, isRunning, remove, toggle } = actions;
  const name = token.Name || t('developer.tokens.untitled');
  const toggleLabel = t(token.Active ? 'developer.tokens.disable' : 'developer.tokens.enable');
  return (
    <View style={styles.buttons}>
      <AppButton
        accessibilityLabel={`${toggleLabel}, ${name}`}
        disabled={isBusy}
        icon={token.Active ? BanIcon : CircleCheckIcon}
        iconSize={15}
        label={toggleLabel}
        loading={isRunning('toggle', token)}
        onPress={() => toggle(token)}
        size="small"
        variant="secondary"
      />
      {!token.Active && (
        <AppButton
          accessibilityLabel={`${t('developer.tokens.delete')}, ${name}`}
          disabled={isBusy}
          icon={TrashIcon}
          iconOnly
          iconSize={16}
          label={t('developer.tokens.delete')}
          loading={isRunning('delete', token)}
          onPress={() => remove(token)}
          size="small"
          variant="destructive"
        />
      )}
    </View>
  );
}

const styles = StyleSheet.create({
  row: { gap: spacing.xs, padding: spacing.md, paddingBottom: spacing.sm },
  divider: { borderTopWidth: StyleSheet.hairlineWidth },
  heading: { alignItems: 'flex-start', flexDirection: 'row', gap: spacing.sm },
  tile: { alignItems: 'center', borderRadius: 12, height: 40, justifyContent: 'center', width: 40 },
  texts: { flex: 1, gap: 2, minWidth: 0 },
  footer: {
    alignItems: 'center',
    columnGap: spacing.sm,
    flexDirection: 'row',
    flexWrap: 'wrap',
    justifyContent: 'space-between',
    rowGap: spacing.xs,
  },
  masked: { flexShrink: 1, fontFamily: typography.mono },
  buttons: { flexDirection: 'row', gap: spacing.xs, marginLeft: 'auto' },
});
