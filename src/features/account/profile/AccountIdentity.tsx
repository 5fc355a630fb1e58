import { StyleSheet, View } from 'react-native';
import { useAuth } from '@/core/session/AuthProvider';
import { useTranslation } from '@/locales/useTranslation';
import { AppText } from '@/ui/AppText';
import { UserAvatar } from '@/ui/avatar/UserAvatar';
import { Block } from '@/ui/skeleton/placeholderParts';
import { SkeletonTextLine } from '@/ui/skeleton/Skeleton';
import { radii, spacing } from '@/ui/theme';
import { useProfile } from '../useProfile';
import { getProfileDisplayName } from './profileDisplayName';

/** Who is signed in: picture, name and e-mail address. */
export function AccountIdentity({ avatarTestID }: { avatarTestID?: string }) {
  const { t } = useTranslation();
  const { user } = useAuth();
  const { data } = useProfile();
  // An account without an address has an empty one.
  const email = user?.email || undefined;
  const nickname = data?.userProfile?.UserName;
  return (
    <View style={styles.row}>
      <UserAvatar size={AVATAR_SIZE} testID={avatarTestID} user={user} />
      <View style={styles.texts}>
        <AppText numberOfLines={1} variant="label">
          {getProfileDisplayName(nickname, user?.user_metadata.name, email, t('you.accountFallback'))}
        </AppText>
        {email !== undefined && (
          <AppText color="muted" fits={1} selectable variant="caption">
            {email}
          </AppText>
        )}
      </View>
    </View>
  );
}

export const AccountIdentitySkeleton = () => (
  <View style={styles.row}>
    <Block height={AVATAR_SIZE} radius={radii.pill} width={AVATAR_SIZE} />
    <View style={styles.texts}>
      <SkeletonTextLine variant="label" width={88} />
      <SkeletonTextLine variant="caption" width="62%" />
    </View>
  </View>
);

const AVATAR_SIZE = 40;

const styles = StyleSheet.create({
  row: { alignItems: 'center', flexDirection: 'row', gap: spacing.sm },
  texts: { flex: 1, gap: 2 },
});
