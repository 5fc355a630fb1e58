import { StyleSheet, View } from 'react-native';
import { useAuth } from '@/core/session/AuthProvider';
import { useTranslation } from '@/locales/useTranslation';
import { AppText } from '@/ui/AppText';
import { UserAvatar } from '@/ui/avatar/UserAvatar';
import { spacing } from '@/ui/theme';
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
      <UserAvatar size={40} testID={avatarTestID} user={user} />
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

const styles = StyleSheet.create({
  row: { alignItems: 'center', flexDirection: 'row', gap: spacing.sm },
  texts: { flex: 1, gap: 2 },
});
