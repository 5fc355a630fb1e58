/*
 * Draws a round picture of the account, or a letter when there is no usable address or the current
 * one has failed. The address is worked out anew on each render from the user and the size in
 * pixels. The address that failed is kept as state and compared with the current one, so a new
 * user or size tries again without any reset.
 */
import { useState } from 'react';
import { PixelRatio, StyleSheet, View } from 'react-native';
import { Image } from 'expo-image';
import { AppText } from '../AppText';
import { radii } from '../theme';
import { useAppTheme } from '../ThemeProvider';
import { getUserAvatarFallback, getUserAvatarUrl, type AvatarUser } from './userAvatarUrl';

type UserAvatarProps = {
  user: AvatarUser | null;
  size?: number;
  fallbackBackgroundColor?: string;
  fallbackTextColor?: string;
  testID?: string;
};

/** The account's picture, or its letter. The control that holds it carries the name for screen readers. */
export function UserAvatar({ user, size = 40, fallbackBackgroundColor, fallbackTextColor, testID }: UserAvatarProps) {
  const { colors } = useAppTheme();
  // Held between 2 and 3 and read once at mount. At size 40, a ratio of 2.625 asks for 105 pixels
  // and a ratio of 1 for 80.
  const [pixelRatio] = useState(() => Math.min(3, Math.max(2, PixelRatio.get())));
  // Holds the latest failure alone: if A fails and then B, A is tried again when it comes back.
  const [failedUrl, setFailedUrl] = useState<string | null>(null);
  const url = getUserAvatarUrl(user, Math.round(size * pixelRatio));
  return (
    <View
      aria-hidden
      style={[
        styles.circle,
        { backgroundColor: fallbackBackgroundColor ?? colors.accentSoft, height: size, width: size },
      ]}
      testID={testID}
    >
      {url && url !== failedUrl ? (
        <Image
          cachePolicy="memory-disk"
          contentFit="cover"
          onError={() => setFailedUrl(url)}
          source={url}
          style={styles.picture}
          testID={testID && `${testID}-image`}
          transition={180}
        />
      ) : (
        <AppText
          maxFontSizeMultiplier={1}
          style={{ color: fallbackTextColor ?? colors.accent, fontSize: size * 0.42, lineHeight: size * 0.5 }}
          testID={testID && `${testID}-fallback`}
          variant="label"
        >
          {getUserAvatarFallback(user)}
        </AppText>
      )}
    </View>
  );
}

const styles = StyleSheet.create({
  circle: { alignItems: 'center', borderRadius: radii.pill, justifyContent: 'center', overflow: 'hidden' },
  picture: { height: '100%', width: '100%' },
});
