/*
 * Shows the account's picture in the tab bar when the account has a usable address, and a general
 * icon in the tab's colour when it has none.
 */
import { StyleSheet, View } from 'react-native';
import AccountIcon from 'lucide-react-native/icons/circle-user-round';
import { radii } from '../theme';
import { UserAvatar } from './UserAvatar';
import { getUserAvatarUrl, type AvatarUser } from './userAvatarUrl';

type UserTabIconProps = { user: AvatarUser | null; size: number; color: string; active: boolean; testID?: string };

/** The account's picture as the icon of its tab, with a ring while the tab is open. */
export function UserTabIcon({ user, size, color, active, testID }: UserTabIconProps) {
  // Asks whether there is an address at all, so the size is left out. A picture that fails later
  // shows the avatar's letter, not this icon.
  if (!getUserAvatarUrl(user)) return <AccountIcon color={color} size={size} />;
  return (
    <View style={{ height: size, width: size }}>
      <UserAvatar size={size} testID={testID} user={user} />
      {active && <View style={[styles.ring, { borderColor: color }]} testID={testID && `${testID}-ring`} />}
    </View>
  );
}

/**
 * The ring lies over the picture, so opening the tab does not change the icon's size.
 */
const styles = StyleSheet.create({
  ring: {
    borderRadius: radii.pill,
    borderWidth: 2,
    bottom: 0,
    left: 0,
    pointerEvents: 'none',
    position: 'absolute',
    right: 0,
    top: 0,
  },
});
