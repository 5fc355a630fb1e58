import { StyleSheet, View } from 'react-native';
import { useTranslation } from 'react-i18next';
import StarIcon from 'lucide-react-native/icons/star';
import { useAppTheme } from '@/ui/ThemeProvider';

export function PodcastStarBadge({ testID }: { testID?: string }) {
  const { colors } = useAppTheme();
  const { t } = useTranslation();
  return (
    <View accessibilityLabel={t('library.states.starred')} accessible style={styles.badge} testID={testID}>
      <StarIcon color={colors.starred} fill={colors.starred} size={13} />
    </View>
  );
}

const styles = StyleSheet.create({ badge: { alignItems: 'center', flexShrink: 0, justifyContent: 'center' } });
